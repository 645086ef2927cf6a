#pragma once
#include "ui/frames/ui_tween_frame.h"
#include "ui/widgets/button_explorer.h"

class InfinityInputInfo;

// One line of the ranking.
class InfinityPlayerInfo : public Component {
public:
    Need<Object> iconTop; // shown if the player is the first of the ranking
    Need<Text> playerRankText, playerNameText, playerLevelText, playerScoreText;
    FIELDS(Component, iconTop, playerRankText, playerNameText, playerLevelText, playerScoreText)
    void UpdateUI(int rank, const std::string& name, int lvl, int score);
};

// The endless mode's screen at home: the player's name and points, and the "Play" button.
class InfinityPanel : public UITweenFrame {
public:
    Need<Text> playerName, playerScore, energyPrice;
    Need<ButtonExplorer> changeNameButton, backButton, btnPlay;
    Need<Object> halo;                    // shines around the "Play" button
    Need<ButtonExplorer> signinGpsButton; // opens the settings, despite its name
    Need<InfinityInputInfo> inputInfo;
    Need<InfinityPlayerInfo> myInfo;
    FIELDS(UITweenFrame, playerName, playerScore, energyPrice, changeNameButton, backButton, btnPlay, halo,
           signinGpsButton, inputInfo, myInfo)

    void OnCreate() override;

protected:
    void OnShow() override;
    void OnHide() override;

private:
    void UpdateUI();
    void UpdateMyInfoUI();
    void UpdateButtonState();
    void OnPlayButtonClicked();
};

// Asks for the player's name. A player without a name can close the question, and is asked again later.
class InfinityInputInfo : public Component {
public:
    Need<InputField> inputField;
    Need<Text> maxCharacterText;
    Need<ButtonExplorer> confirmButton, closeButton;
    FIELDS(Component, inputField, maxCharacterText, confirmButton, closeButton)

    Event<> onConfirm;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnConfirm();
    Color hintColor_;
};
