/*
 * Decides when buttons of the account panels can be pressed, and carries out a change of name and
 * the reset of a password. The preparations registered by panel name empty the input first and
 * then run the same check as typing does, so their buttons start disabled. The requests hold a
 * Blocked while they wait and change the panel only after a good reply. The reset takes two steps:
 * the first uncovers the input that the second one reads.
 */
#include "engine/text.h"
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"

static constexpr int new_name_price = 500;  // from the second change on

void Game_Control::CheckInputCode() { enable(Button_ActivateRedCode, length_in_units(Input_RedemptionCode->text) > 4); }

void Game_Control::CheckCanChangeName() {
    // The first change is free. After it, 499 crystals keep the button disabled however long the
    // name is, and 500 are enough.
    const bool can_pay = !AlreadyChangeName || Crystals >= new_name_price;
    enable(Button_Change_Name, length_in_units(Input_Change_Name->text) >= 4 && can_pay);
}

void Game_Control::CheckLenghtMail() {
    enable(Button_AcceptCodeResetPassword, length_in_units(Input_ResetPasswordCode->text) >= 6);
}

static bool begin_redeeming(Control_Panel&) {
    auto& menu = *Game_Control::GC;
    // Must come before the check, which would otherwise judge the code left from the last time.
    menu.Input_RedemptionCode->text.clear();
    menu.CheckInputCode();
    return true;
}

// The price stands left of the button, which is in the middle while a new name is free.
static bool begin_renaming(Control_Panel&) {
    auto& menu = *Game_Control::GC;
    menu.Input_Change_Name->text.clear();
    menu.CheckCanChangeName();
    menu.Text_cost_change_name->show(menu.AlreadyChangeName);
    menu.Text_cost_change_name->text = std::to_string(new_name_price);
    menu.mark_price(menu.Text_cost_change_name, new_name_price, menu.Crystals);
    menu.Button_Change_Name->position = {menu.AlreadyChangeName ? 148.f : 0, -86};
    return true;
}

ENGINE_AT_START(panel_preparations()["Panel_RedemptionCode"] = begin_redeeming;)
ENGINE_AT_START(panel_preparations()["Panel_Accept_Change_Name"] = begin_renaming;)

// The server answers with the name as it keeps it.
Task<> SendData::ChangeName() {
    const Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    Pressed pressed(menu.Button_Change_Name);
    Form form = session_form("m_ChangeName", {{"NamePost", menu.Input_Change_Name->text}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, std::move(form), {.players_words = true});
    if (reply) {
        // exchange returns the old value while setting the flag: the first change spends nothing,
        // and each later one spends 500. A refused request reaches neither, so the free change
        // isn't lost.
        if (std::exchange(Game_Control::AlreadyChangeName, true)) menu.spend_crystals(new_name_price);
        menu.show_name(reply.text);
        Control_Panel::close_around(menu.Input_Change_Name);
    }
    // Keeps `blocked` and `pressed` alive a moment longer, after a refusal too.
    co_await seconds(0.2);
}

static Form mail_form(std::string_view method) {
    // Identifies the account by Key alone, without the session form that the change of name uses.
    return Form().add("tokenPost", Game_Control::Key).add("MethodType", method);
}

// The server mails a code, in the player's language.
Task<> Game_Control::RequestPasswordResetCode() {
    Blocked blocked;
    Reply reply = co_await post(ServerUrls::ViewerMailUrl, mail_form("m_restorePassword").add("Lang", language()));
    if (!reply) co_return;
    // Only now does the button make way for the input; after a failure it stays, and the player
    // can ask again.
    Button_SendCodeResetPassword->hide();
    Input_ResetPasswordCode->show();
    Button_AcceptCodeResetPassword->show();
}

// The code becomes the new password.
Task<> Game_Control::ConfirmPasswordReset() {
    Blocked blocked;
    // Copied before the wait: the password shown at the end is then the code that was sent,
    // whatever the input holds by that time.
    std::string code = Input_ResetPasswordCode->text;
    Reply reply = co_await post(ServerUrls::ViewerMailUrl, mail_form("m_resetPassword").add("codeConfirm", code));
    if (!reply) co_return;
    Input_ResetPasswordCode->hide();
    Button_AcceptCodeResetPassword->hide();
    Text_NewPasswordRestore->show();
    Text_NewPasswordRestore->text = localized("pass_reset_accept", code);
}

OPERATIONS(Game_Control, CheckInputCode, CheckCanChangeName, CheckLenghtMail)
OPERATIONS(Game_Control, M_SendCodeResetPassword, M_ResetPassword)
OPERATIONS(SendData, M_ChangeName)
