/*
 * Covers the account panels from typing to the server's answer: the checks that enable a button,
 * the reset when a panel opens, a change of name and a password restored by mail. Input fields,
 * buttons and texts belong to Game_Control, while SendData or the menu itself sends the request.
 * Crystals and AlreadyChangeName are static and shared by the checks, the prices and the payment,
 * so the tests set them first.
 */
#include <gtest/gtest.h>

#include "engine/words.h"
#include "stage.h"

TEST(AccountInputs, AButtonAnswersWhenItsFieldHoldsEnough) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    struct Case {
        Ref<Node> field, button;
        void (Game_Control::*check)();
        std::string shortest;
    };
    // Each row pairs a field with its button, its check and a text that is long enough. The text
    // "123" is too short for all three. "Олег" has four letters but takes eight bytes in UTF-8.
    for (auto& [field, button, check, shortest] :
         {Case{menu.Input_RedemptionCode, menu.Button_ActivateRedCode, &Game_Control::CheckInputCode, "12345"},
          Case{menu.Input_Change_Name, menu.Button_Change_Name, &Game_Control::CheckCanChangeName, "Олег"},
          Case{menu.Input_ResetPasswordCode, menu.Button_AcceptCodeResetPassword, &Game_Control::CheckLenghtMail,
               "123456"}}) {
        field->text = shortest;
        (menu.*check)();
        EXPECT_TRUE(button->takes_touches) << shortest;
        EXPECT_EQ(button->picture, menu.Button_blue);
        // The button was just enabled, so this also shows that a check takes the permission back
        // when the text gets shorter.
        field->text = "123";
        (menu.*check)();
        EXPECT_FALSE(button->takes_touches) << shortest;
        EXPECT_EQ(button->picture, menu.Button_gray);
    }
}

TEST(AccountInputs, OnlyTheFirstChangeOfTheNameIsFree) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    menu.Input_Change_Name->text = "Anna";
    Game_Control::AlreadyChangeName = true;
    // A later name costs 500 crystals, and having exactly that many is enough.
    for (int crystals : {499, 500}) {
        Game_Control::Crystals = crystals;
        menu.CheckCanChangeName();
        EXPECT_EQ(menu.Button_Change_Name->takes_touches, crystals == 500);
    }
}

TEST(AccountInputs, APanelOpensEmptyWithThePriceOfALaterName) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    menu.color_red = {1, 0, 0};
    Node& panel = *stage.root->add_child("Panel_Accept_Change_Name");
    auto* button = stage.add<Control_Panel>();
    button->Target = &panel;
    Game_Control::Crystals = 499;
    // The name typed before opening must vanish, and the button must be disabled with it. For a
    // later name the price appears and the button moves to 148 to make room.
    for (bool later : {false, true}) {
        Game_Control::AlreadyChangeName = later;
        menu.Input_Change_Name->text = "Anna";
        button->OpenPanel();
        stage.run(0.3f);
        EXPECT_EQ(menu.Input_Change_Name->text, "");
        EXPECT_FALSE(menu.Button_Change_Name->takes_touches);
        EXPECT_EQ(menu.Text_cost_change_name->shown(), later);
        EXPECT_EQ(menu.Button_Change_Name->position.x, later ? 148 : 0);
    }
    // With 499 crystals the price can't be paid, which the red colour tells.
    EXPECT_EQ(menu.Text_cost_change_name->colour, menu.color_red);

    // OpenPanel chooses what to reset by the name of its target node, so the same button now
    // clears the code field. Renaming such a node in the scene would lose the reset.
    panel.name = "Panel_RedemptionCode";
    menu.Input_RedemptionCode->text = "12345";
    button->OpenPanel();
    EXPECT_EQ(menu.Input_RedemptionCode->text, "");
    EXPECT_FALSE(menu.Button_ActivateRedCode->takes_touches);
}

TEST(AccountInputs, TheServerTellsTheNewNameAndALaterOneIsPaidFor) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Game_Control::AlreadyChangeName = false;
    Game_Control::Crystals = 600;
    // The order matters, since each answer changes the state for the next. The error costs nothing
    // and leaves the first change free, "Anna" uses it up, and "Olga" is paid with 500 of the 600
    // crystals.
    const std::pair<const char*, int> answers[] = {{"Error: 008", 600}, {"Anna", 600}, {"Olga", 100}};
    for (auto [answer, crystals_left] : answers) {
        stage.network.queue(answer);
        SendData::SD->M_ChangeName();
        stage.run(0.3f);
        EXPECT_EQ(Game_Control::Crystals, crystals_left) << answer;
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
    // The shown name comes from the answer, as no test step typed "Olga" anywhere.
    EXPECT_EQ(menu.Text_Name_avatar_panel->text, "Olga");
}

TEST(AccountInputs, AMailedCodeBecomesTheNewPassword) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    for (auto& later :
         {menu.Input_ResetPasswordCode, menu.Button_AcceptCodeResetPassword, menu.Text_NewPasswordRestore})
        later->hide();

    // Without an answer the send button must stay, so that the player can ask again. It goes only
    // after the server has accepted.
    stage.network.queue(std::nullopt);
    menu.M_SendCodeResetPassword();
    stage.run(0.1f);
    EXPECT_TRUE(menu.Button_SendCodeResetPassword->shown());
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());

    stage.network.queue("1");
    menu.M_SendCodeResetPassword();
    stage.run(0.1f);
    EXPECT_FALSE(menu.Button_SendCodeResetPassword->shown());
    EXPECT_EQ(stage.network.sent.back().url, "http://server/s_viewer/mail.php");
    EXPECT_EQ(stage.network.sent.back().form["Lang"], "English");

    ASSERT_TRUE(menu.Input_ResetPasswordCode->shown());
    menu.Input_ResetPasswordCode->text = "a1b2c3";
    // A refused code leaves the field open for another try and shows no password.
    stage.network.queue("Error: 009");
    menu.M_ResetPassword();
    stage.run(0.1f);
    EXPECT_TRUE(menu.Input_ResetPasswordCode->shown());
    EXPECT_FALSE(menu.Text_NewPasswordRestore->shown());
    stage.network.queue("1");
    menu.M_ResetPassword();
    stage.run(0.1f);
    EXPECT_EQ(stage.network.sent.back().form["codeConfirm"], "a1b2c3");
    EXPECT_FALSE(menu.Input_ResetPasswordCode->shown());
    // The code from the mail is itself the new password, so the text repeats what the player
    // typed.
    EXPECT_EQ(menu.Text_NewPasswordRestore->text, localized("pass_reset_accept", "a1b2c3"));
}
