/*
 * Checks whom the dispatcher calls, in which order, and what happens when listeners come and go.
 * Each Listener appends to the shared string heard, so one comparison shows both the calls and
 * their order. Login clears that string, sends the event and returns what was heard.
 */
#include "engine/platform/frame.h"
#include "foundation/event_dispatcher.h"
#include <gtest/gtest.h>

namespace event_dispatcher_test {

std::string heard;

class Listener : public Component {
public:
    FIELDS(Component)
    char letter = '?';
    // Runs inside the event, after the letter is written, so a test can change the list of
    // listeners while it is being called.
    std::function<void()> then;
    void Hear() {
        heard += letter;
        if (then)
            then();
    }
    void HearShip(const EventKey::OnShipChange& event) { heard += std::to_string(event.shipID); }
};

Ref<Listener> Make(char letter) {
    Ref<Listener> made = Object::New("listener")->Add<Listener>();
    made->letter = letter;
    return made;
}
void Subscribe(Ref<Listener> who) {
    EventDispatcher::AddListener(EventKey::OnLogin, who.Find(), &Listener::Hear);
}
void Leave(Ref<Listener> who) {
    EventDispatcher::RemoveListener(EventKey::OnLogin, who.Find(), &Listener::Hear);
}
std::string Login() {
    heard.clear();
    EventDispatcher::Dispatch(EventKey::OnLogin);
    return heard;
}

TEST(EventDispatcher, CallsListenersInOrder) {
    Ref<Listener> a = Make('a'), b = Make('b'), c = Make('c'), d = Make('d');
    // The second subscription of a is ignored, or the result would be "abca".
    for (auto one : {a, b, c, a})
        Subscribe(one);
    EXPECT_EQ(Login(), "abc");
    Leave(b);
    Subscribe(d); // gets b's old place in the list
    EXPECT_EQ(Login(), "adc");
    a->then = [=] { // c unsubscribes and b subscribes during the event
        Leave(c);
        Subscribe(b);
    };
    // The list was a, d, c. While a is called, c leaves and b takes its place, but b isn't called
    // until the next event.
    EXPECT_EQ(Login(), "ad");
    EXPECT_EQ(Login(), "adb") << "b has taken c's place";
    // A destroyed listener is skipped although it never unsubscribed.
    d->object.Destroy();
    EXPECT_EQ(Login(), "ab");
}

TEST(EventDispatcher, SendsARecordOnlyToItsOwnListeners) {
    Ref<Listener> a = Make('a');
    EventDispatcher::AddListener<EventKey::OnShipChange>(a.Find(), &Listener::HearShip);
    EventDispatcher::AddListener<EventKey::OnExpChange>(a.Find(), &Listener::Hear);
    heard.clear();
    EventDispatcher::Dispatch(EventKey::OnShipChange{7});
    // Nobody listens to this record, so no 8 is heard.
    EventDispatcher::Dispatch(EventKey::OnBuyShip{8});
    EventDispatcher::Dispatch<EventKey::OnExpChange>();
    EXPECT_EQ(heard, "7a");
}

} // namespace event_dispatcher_test
