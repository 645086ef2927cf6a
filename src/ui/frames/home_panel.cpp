/*
 * Opens the home panel when home starts, and the settings popup from its button.
 */
#include "home_panel.h"
#include "layers.h"
#include "setting_popup.h"

COMPONENT(HomePanel);
COMPONENT(HomeStart);

void HomePanel::OnCreate() {
    settingButton->onClick.Add(this, [] { PopupHUD::Instance()->Show<SettingPopup>(); });
}

void HomeStart::OnStart() { PanelHUD::Instance()->Show<HomePanel>(); }
