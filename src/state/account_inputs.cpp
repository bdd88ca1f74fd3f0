/*
 * Decides when the buttons beside the account's text fields answer, and runs the two steps of a
 * password reset. The checks look at the length of the typed text, and for a new name also at the
 * price. The reset first asks the server for a code, which reveals the code field and its button,
 * then sends the typed code back and shows it as the new password. A failed reply leaves the panel
 * as it was, so the player can try again.
 */
#include "engine/text.h"
#include "engine/words.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "state/game_control.h"

void Game_Control::CheckInputCode() {
    enable(Button_ActivateRedCode, length_in_units(Input_RedemptionCode->text) > 4, Button_blue, Button_gray);
}

void Game_Control::CheckCanChangeName() {
    constexpr int price = 500;  // from the second change on
    // The first change is free, so a player without crystals can still make it.
    bool can_pay = !AlreadyChangeName || Crystals >= price;
    enable(Button_Change_Name, length_in_units(Input_Change_Name->text) >= 4 && can_pay, Button_blue, Button_gray);
}

void Game_Control::CheckLenghtMail() {
    enable(Button_AcceptCodeResetPassword, length_in_units(Input_ResetPasswordCode->text) >= 6, Button_blue,
           Button_gray);
}

static Form mail_form(std::string_view method) {
    return Form().add("tokenPost", Game_Control::Key).add("MethodType", method);
}

// The server mails a code, in the player's language.
Task<> Game_Control::RequestPasswordResetCode() {
    Blocked blocked;
    Reply reply = co_await post(ServerUrls::ViewerMailUrl, mail_form("m_restorePassword").add("Lang", language()));
    if (!reply) co_return;
    Button_SendCodeResetPassword->hide();
    Input_ResetPasswordCode->show();
    Button_AcceptCodeResetPassword->show();
}

// The code becomes the new password.
Task<> Game_Control::ConfirmPasswordReset() {
    Blocked blocked;
    // Copied before the request, so that the text shown at the end is the code that was sent,
    // whatever the field holds by then.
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
