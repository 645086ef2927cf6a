#include "engine/platform/window.h"
#include "engine/draw/atlas.h"
#include "engine/draw/screen.h"
#include "engine/draw/svg.h"
#include "engine/input/input.h"
#include "engine/object/files.h"
#include "engine/object/log.h"
#include "engine/object/project.h"
#include "engine/platform/application.h"
#include "engine/ui/pointer.h"
#include <SDL2/SDL.h>
#include <dlfcn.h>
#include <gio/gio.h>
#if defined(SDL_VIDEO_DRIVER_X11) && __has_include(<X11/Xlib.h>)
#define HAS_X11
#include <SDL2/SDL_syswm.h>
#endif

namespace engine {

static SDL_Window* window;
static SDL_Renderer* renderer;
static bool hasFocus = true;
static uint64_t endOfFocus = UINT64_MAX; // in milliseconds; set by HearGrab
static gboolean locked = false;          // whether GNOME's lock screen is shown; set by HearLockScreen
static SDL_Rect area;     // the game's part of the window, in pixels: always 9 by 16, in the middle
static float density = 1; // SDL measures the mouse's place in units of this many pixels
constexpr int kSmallestWidth = 180, kSmallestHeight = 320; // of the window

bool Window::HasFocus() { return hasFocus && !locked && SDL_GetTicks64() < endOfFocus; }

static void FitGame() {
    int width, height, unitsWide, unitsHigh;
    SDL_GetRendererOutputSize(renderer, &width, &height);
    SDL_GetWindowSize(window, &unitsWide, &unitsHigh);
    density = float(width) / float(std::max(unitsWide, 1));
    area.w = std::max(std::min(width, height * 9 / 16), 9);
    area.h = area.w * 16 / 9;
    area.x = (width - area.w) / 2;
    area.y = (height - area.h) / 2;
    SDL_RenderSetViewport(renderer, &area);
    Screen::SetTarget(renderer, area.w, area.h);
}

// Undoes the multiplication by alpha.
static uint32_t Unmultiplied(uint32_t color) {
    const uint32_t alpha = color >> 24;
    if (alpha == 0)
        return 0;
    uint32_t result = alpha << 24;
    for (int shift : {0, 8, 16})
        result |= ((color >> shift & 255) * 255 + alpha / 2) / alpha << shift;
    return result;
}

static void SetIcon() {
    const std::string drawing = Files::Assets() + "/sprites/icon.svg";
    if (!Files::Exists(drawing))
        return;
    SvgPixels pixels = RasterizeSvg(drawing, 256);
    std::ranges::transform(pixels.colors, pixels.colors.begin(), Unmultiplied);
    SDL_Surface* icon = SDL_CreateRGBSurfaceWithFormatFrom(pixels.colors.data(), pixels.width, pixels.height,
                                                           32, pixels.width * 4, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(window, icon);
    SDL_FreeSurface(icon);
}

static bool FindScreen() {
    // Names the drivers, because SDL could otherwise choose one that shows nothing. Wayland is only tried
    // where it can work, because it prints errors elsewhere.
    const char* drivers = std::getenv("XDG_RUNTIME_DIR") ? "x11,wayland,KMSDRM" : "x11,KMSDRM";
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, drivers, SDL_HINT_DEFAULT);
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    // Lets the screen saver start while nobody plays. Touches and keys keep the screen awake anyway.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
#ifdef HAS_X11
    // Xlib would end the game at any error, for example when the X server refuses OpenGL. SDL can draw without
    // OpenGL. The game isn't linked with Xlib, because some systems have none.
    void* xlib = dlopen("libX11.so.6", RTLD_LAZY);
    if (auto set = reinterpret_cast<decltype(&XSetErrorHandler)>(dlsym(xlib, "XSetErrorHandler")))
        set([](Display*, XErrorEvent*) { return 0; });
#endif
    unsetenv("LIBGL_ALWAYS_INDIRECT"); // old guides for Windows set this, but the window would stay black
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0)
        return true;
    // The player's SDL_VIDEODRIVER may be meant for another desktop.
    SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, drivers, SDL_HINT_OVERRIDE);
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

// GNOME's lock screen on Wayland takes neither the focus nor the keyboard from the game, but it announces itself
// on the session bus.
static void HearLockScreen(GObject*, GAsyncResult* connected, void*) {
    GDBusConnection* bus = g_bus_get_finish(connected, nullptr);
    if (!bus)
        return;
    g_dbus_connection_set_exit_on_close(bus, false);
    auto hear = [](auto*, auto*, auto*, auto*, auto*, GVariant* shown, void*) {
        g_variant_get(shown, "(b)", &locked);
    };
    g_dbus_connection_signal_subscribe(bus, nullptr, "org.gnome.ScreenSaver", "ActiveChanged", nullptr,
                                       nullptr, G_DBUS_SIGNAL_FLAGS_NONE, hear, nullptr, nullptr);
}

bool Window::Open() {
    // A finger must not count as the mouse too, nor the mouse as a finger.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
    // A click that gives the window the focus also counts as a click in the game.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    if (!FindScreen()) {
        LogError(Project::Get().title +
                 " needs a screen, and there is none.\n"
                 "Without one, this plays a run, and leaves pictures of it in build/shots:\n"
                 "    tests/pilot/run tests/pilot/campaign.pilot");
        return false;
    }
    SDL_Rect screen{0, 0, 1080, 1920};
    SDL_GetDisplayUsableBounds(0, &screen);
    // If another monitor has a panel, SDL can find hardly any usable room on this one.
    if (screen.w < kSmallestWidth || screen.h < kSmallestHeight)
        SDL_GetDisplayBounds(0, &screen);
    // Leaves 5% above and below, because SDL 2 puts the title bar below the given place, and SDL 2 on SDL 3
    // above it.
    const int height = std::min({1920, screen.h * 90 / 100, screen.w * 16 / 9});
    window = SDL_CreateWindow(Project::Get().title.c_str(), SDL_WINDOWPOS_CENTERED,
                              screen.y + (screen.h - height) / 2, height * 9 / 16, height,
                              SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    renderer = window ? SDL_CreateRenderer(window, -1, SDL_RENDERER_PRESENTVSYNC) : nullptr;
    if (!renderer) {
        LogError(Project::Get().title + " can't draw on this screen (" + SDL_GetError() + ").");
        return false;
    }
    SetIcon();
    SDL_SetWindowMinimumSize(window, kSmallestWidth, kSmallestHeight);
    // In a fight, the mouse often leaves the narrow picture. The next press steers if it hits the dark bars
    // beside the picture, but beside the window it would reach another program. (SDL 2 on SDL 3 ignores the
    // flag SDL_WINDOW_MAXIMIZED.)
    SDL_MaximizeWindow(window);
    SDL_StopTextInput(); // SDL begins with text input switched on
    FitGame();
    g_bus_get(G_BUS_TYPE_SESSION, nullptr, HearLockScreen, nullptr); // doesn't wait for the bus
    Atlas::WorkInBackground(true);
    return true;
}

void Window::Close() {
    Atlas::WorkInBackground(false);
    Screen::SetTarget(nullptr);
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    renderer = nullptr;
    window = nullptr;
    SDL_Quit();
}

// Shows a message box. Returns false if that fails. If the X server has no fonts, the first try fails. The
// second try uses no window, because SDL can then show the box with the program zenity.
static bool ShowBox(SDL_MessageBoxData box, int& answer) {
    if (SDL_ShowMessageBox(&box, &answer) == 0)
        return true;
    box.window = nullptr;
    return SDL_ShowMessageBox(&box, &answer) == 0;
}

void Window::Tell(const std::string& problem) {
    // Shows no box in tests, which use the driver "dummy": nobody could close it.
    if (!FindScreen() || SDL_GetCurrentVideoDriver() == std::string_view("dummy"))
        return;
    const SDL_MessageBoxButtonData ok{
        SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT | SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, 0, "OK"};
    int answer;
    ShowBox({SDL_MESSAGEBOX_ERROR, window, program_invocation_short_name, problem.c_str(), 1, &ok, nullptr},
            answer);
}

bool Window::AskToRetry(const std::string& problem, const char* otherwise) {
    constexpr int kOtherwise = 0, kRetry = 1;
    // "Try again" comes first, because zenity takes the first button for the default.
    const SDL_MessageBoxButtonData buttons[] = {
        {SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT | SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT, kRetry,
         "Try again"},
        {0, kOtherwise, otherwise}};
    const SDL_MessageBoxData box{
        SDL_MESSAGEBOX_ERROR, window, SDL_GetWindowTitle(window), problem.c_str(), 2, buttons, nullptr};
    int answer = kRetry; // SDL 2 on SDL 3 sets no answer if the player closes the box
    return window && ShowBox(box, answer) && answer != kOtherwise;
}

void Window::Show() {
    SDL_ShowCursor(!(HasFocus() && Pointer::hidesArrow));
    if (SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN))
        return;
    Screen::Draw();
    SDL_RenderPresent(renderer);
}

void Window::Minimise() {
    if (window)
        SDL_MinimizeWindow(window);
}

// Converts a place from the system's units, measured from the window's corner, to pixels of the game.
static Vec2 PlaceOf(int x, int y) {
    return {float(x) * density - float(area.x), float(y) * density - float(area.y)};
}
static Vec2 PlaceOf(const SDL_TouchFingerEvent& finger) {
    int width, height;
    SDL_GetWindowSize(window, &width, &height);
    return PlaceOf(int(finger.x * float(width)), int(finger.y * float(height)));
}

// ---- the mouse's button -----------------------------------------------------------------------------------

// If the button is released while the window has no focus, SDL doesn't notice it, and ignores the next press.
// AskForButton therefore asks the system whether the button is down.
static enum class Button : uint8_t {
    Heard,
    Unsure, // the button was down when the window lost the focus
    CameUp
} button = Button::Heard;

static Vec2 MousePlace() {
    int x, y;
    SDL_GetMouseState(&x, &y);
    return PlaceOf(x, y);
}

static void AskForButton() {
    if (button == Button::Heard)
        return;
    const bool down = SDL_GetGlobalMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK;
    if (button == Button::Unsure && !down) {
        button = Button::CameUp;
        Input::Release();
    } else if (button == Button::CameUp && down && SDL_GetMouseFocus() == window) {
        button = Button::Heard;
        Input::Press(MousePlace());
    }
}

static void HearRelease(Vec2 place) {
    // This tap was too short for AskForButton, so its press is reported here.
    if (button == Button::CameUp)
        Input::Press(place);
    Input::Release();
    button = Button::Heard;
}

static void HearMove(const SDL_MouseMotionEvent& motion) {
    const Vec2 place = PlaceOf(motion.x, motion.y);
    const bool held = motion.state & SDL_BUTTON_LMASK && button != Button::CameUp;
    held ? Input::Continue(place) : Input::Move(place);
}

static void HearKeyboard(const SDL_Event& event) {
    if (event.type == SDL_TEXTINPUT)
        Input::Type(event.text.text);
    else if (!event.key.repeat || SDL_IsTextInputActive()) // a held key repeats only while the player types
        Input::PressKey(SDL_GetKeyName(event.key.keysym.sym));
}

// ---- the system's events ----------------------------------------------------------------------------------

static void Handle(const SDL_WindowEvent& event) {
    switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
        FitGame();
        break;
    case SDL_WINDOWEVENT_FOCUS_GAINED:
        hasFocus = true;
        Input::Move(MousePlace()); // the mouse may have moved while the window had no focus
        break;
    case SDL_WINDOWEVENT_FOCUS_LOST:
    case SDL_WINDOWEVENT_MINIMIZED:
        hasFocus = false;
        if (button == Button::Heard && SDL_GetMouseState(nullptr, nullptr) & SDL_BUTTON_LMASK)
            button = Button::Unsure;
        break;
    }
}

// A program that locks an X11 screen takes the keyboard, but SDL still reports the focus. A hot key takes the
// keyboard, too, while the player holds it, so the focus ends only after 2 seconds.
static void HearGrab([[maybe_unused]] const SDL_SysWMmsg& message) {
#ifdef HAS_X11
    if (message.subsystem != SDL_SYSWM_X11)
        return;
    const XEvent& event = message.msg.x11.event;
    if (event.type == FocusOut && event.xfocus.mode == NotifyGrab)
        endOfFocus = SDL_GetTicks64() + 2000;
    else if (event.type == FocusIn)
        endOfFocus = UINT64_MAX;
#endif
}

void Window::HandleSystemEvents() {
    SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE); // SDL 2 on SDL 3 disables this event when sound starts
    for (SDL_Event event; SDL_PollEvent(&event);)
        switch (event.type) {
        case SDL_QUIT:
            Application::Quit();
            break;
        case SDL_WINDOWEVENT:
            Handle(event.window);
            break;
        case SDL_SYSWMEVENT:
            HearGrab(*event.syswm.msg);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                Input::Press(PlaceOf(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            if (HasFocus())
                HearMove(event.motion);
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                HearRelease(PlaceOf(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL:
            if (HasFocus()) // otherwise the wheel's turns would add up while the game stands still
                Input::Turn({event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
            Input::Press(PlaceOf(event.tfinger), event.tfinger.fingerId);
            break;
        case SDL_FINGERMOTION:
            if (HasFocus())
                Input::Continue(PlaceOf(event.tfinger), event.tfinger.fingerId);
            break;
        case SDL_FINGERUP:
            Input::Release(event.tfinger.fingerId);
            break;
        case SDL_KEYDOWN:
        case SDL_TEXTINPUT:
            if (HasFocus()) // otherwise the game would later receive what the player has typed on the lock screen
                HearKeyboard(event);
            break;
        }
    AskForButton();
    g_main_context_iteration(nullptr, false); // receives the messages of the session bus
}

} // namespace engine
