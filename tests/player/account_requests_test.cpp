/*
 * Runs the account requests of SendData with different inputs and checks whether they are sent,
 * refused with a message or dropped. The fixture answers "1" unless a test queues something else,
 * and run() reduces each call to "sent" or the message shown instead. Inputs come from the
 * AccountSettings window, while is_registered and the stored "key" carry the state of the account.
 * Both outlast a single call, so the tests set them where a case depends on them.
 */
#include <gtest/gtest.h>

#include "engine/platform.h"
#include "engine/words.h"
#include "player/account_settings.h"
#include "stage.h"

namespace {

struct AccountRequests : testing::Test {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    AccountSettings& window = *stage.add<AccountSettings>();

    AccountRequests() {
        stage.network.reply = [](auto&, auto&) { return "1"; };
    }

    // What was sent, or which error the player reads instead.
    std::string run(Task<> (SendData::*request)()) {
        stage.network.sent.clear();
        ErrorList::ErList->Text_error->text.clear();
        // The stored pointer to a member function is applied to a raw pointer, which get()
        // supplies.
        SendData::SD->start((SendData::SD.get()->*request)());
        stage.run(0.3f);
        return stage.network.sent.empty() ? ErrorList::ErList->Text_error->text : "sent";
    }
    static std::string told(const char* code) { return localized(std::string("text_error_") + code); }
};

TEST_F(AccountRequests, ALoginIsCheckedBeforeItIsSent) {
    const std::string twenty(20, 'p'), sixty(60, 'm');
    const struct {
        // The first row breaks several rules, and the differing passwords are told first.
        // Passwords of 5 and 20 characters pass, those of 4 and 21 don't. For the address the
        // length counts: 60 letters without any @ are sent, while 61 are refused.
        std::string mail, password, again, result;
    } cases[] = {{"a@b", "1234", "12345", told("006")},
                 {"a@b.c", "1234", "1234", told("004")},
                 {"a@b.c", twenty + "p", twenty + "p", told("004")},
                 {"a@b", "12345", "12345", told("007")},
                 {sixty + "m", "12345", "12345", told("007")},
                 {sixty, twenty, twenty, "sent"}};
    Game_Control::is_registered = false;
    for (auto& [mail, password, again, result] : cases) {
        window.Input_Reg_Acc_Mail->text = mail;
        window.Input_Reg_Acc_Pass_New->text = password;
        window.Input_Reg_Acc_Pass_Repeat->text = again;
        EXPECT_EQ(run(&SendData::M_Registration), result) << mail << " " << password;
        // A refused login must not mark the player as registered. Only the last row is sent, so
        // the flag needs no reset between rows.
        EXPECT_EQ(Game_Control::is_registered, result == "sent");
    }
    EXPECT_EQ(menu.Text_mail_account->text, sixty);
    EXPECT_TRUE(menu.Panel_Change_Password->shown() && !menu.Panel_Registration->shown());
}

TEST_F(AccountRequests, ANewPasswordIsWrittenTwice) {
    const struct {
        const char *old_one, *new_one, *again;
        std::string result;
    } cases[] = {{"", "a", "b", told("005")}, {"x", "a", "b", told("006")}, {"x", "a", "a", "sent"}};
    for (auto& [old_one, new_one, again, result] : cases) {
        window.Input_Change_Pass_Old->text = old_one;
        window.Input_Change_Pass_New->text = new_one;
        window.Input_Change_Pass_Repeat->text = again;
        EXPECT_EQ(run(&SendData::M_Change_Pass), result);
    }
    EXPECT_EQ(stage.network.sent[0].form["Old_Pass"] + stage.network.sent[0].form["New_Pass"], "xa");
    // After success the new password is cleared from its field, and the error panel serves for the
    // good news as well.
    EXPECT_EQ(window.Input_Change_Pass_New->text, "");
    EXPECT_EQ(ErrorList::ErList->Text_error->text, told("10004"));
}

TEST_F(AccountRequests, OnlyWhoIsSureDeletesHisAccount) {
    const struct {
        bool registered;
        const char *written, *again;
        std::string result;
    } cases[] = {{false, "", "", told("006")},       {false, "DELETE", "DELET", told("006")},
                 {false, "secret", "secret", ""},    {true, " ", " ", told("006")},
                 {true, "secret", "secret", "sent"}, {false, " delete ", "delete", "sent"}};
    for (auto& [registered, written, again, result] : cases) {
        // A successful deletion removes the key, so each row needs a new one. It must still be
        // there whenever nothing was sent.
        platform.settings.set("key", std::string("token"));
        Game_Control::is_registered = registered;
        window.Input_delete_pass->text = written;
        window.Input_delete_pass_repeat->text = again;
        EXPECT_EQ(run(&SendData::M_DeleteAcc), result) << written;
        EXPECT_EQ(platform.settings.has("key"), result != "sent");
    }
    // The text is sent as typed, with its spaces, although the comparison ignored them.
    EXPECT_EQ(stage.network.sent[0].form["Pass"], " delete ");
    // Sending alone doesn't remove the key: after a refusal the player must still be able to
    // enter.
    stage.network.queue("Error: wrong_password");
    platform.settings.set("key", std::string("token"));
    run(&SendData::M_DeleteAcc);
    EXPECT_TRUE(platform.settings.has("key"));
}

TEST_F(AccountRequests, WhetherTheAccountIsGoneIsAskedOnceMore) {
    using Reply = ScriptedNetwork::Reply;
    const struct {
        Reply first, second;
        bool is_gone;
        std::string told;
    } cases[] = {{Reply::lost(), "Error: 002", true, ""},
                 {std::nullopt, "1", true, ""},
                 {Reply::lost(), "Error: wrong_password", false, told("wrong_password")},
                 {Reply::lost(), std::nullopt, false, told("no_answer")},
                 {Reply::lost(), Reply::lost(), false, told("answer_lost")},
                 {"Error: 002", "1", false, told("002")}};
    Game_Control::is_registered = true;
    window.Input_delete_pass->text = window.Input_delete_pass_repeat->text = "secret";
    for (auto& [first, second, is_gone, told] : cases) {
        platform.settings.set("key", std::string("token"));
        stage.network.queue(first);
        stage.network.queue(second);
        run(&SendData::M_DeleteAcc);
        EXPECT_EQ(platform.settings.has("key"), !is_gone);
        EXPECT_EQ(ErrorList::ErList->Text_error->text, told);
        // In the last row one request is enough, and the queued "1" would otherwise answer the
        // next request sent.
        if (stage.network.sent.size() == 1) run(&SendData::M_NewSlogan);  // takes the answer that is left
    }
}

TEST_F(AccountRequests, WhatBecomesOfTheSloganIsNotTold) {
    menu.Input_Change_Slogan->text = "Onward!";
    stage.network.queue("Error: 008");
    // The request counts as sent although the server refuses it, and the refusal must leave the
    // error text empty.
    EXPECT_EQ(run(&SendData::M_NewSlogan), "sent");
    EXPECT_EQ(stage.network.sent[0].form["newSlogan"], "Onward!");
    EXPECT_EQ(ErrorList::ErList->Text_error->text, "");
}

}  // namespace
