// The account window's requests: the slogan, a login for a guest, another password, and the end of it all.
#include "engine/log.h"
#include "engine/platform.h"
#include "engine/screen.h"
#include "engine/text.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/account_settings.h"

OPERATIONS(SendData, M_NewSlogan, M_Registration, M_Change_Pass, M_DeleteAcc)

static bool has_length(const std::string& text, std::size_t least, std::size_t most) {
    const std::size_t length = length_in_units(text);
    return length >= least && length <= most;
}

// What the server thinks of the slogan isn't told.
Task<> SendData::M_NewSlogan() {
    const Blocked blocked;
    const Form form = session_form("m_set_slogan", {{"newSlogan", Game_Control::GC->Input_Change_Slogan->text}});
    const Reply reply = co_await ask(ServerUrls::StatSetUrl, form);
    if (!reply.arrived && !reply.lost) ErrorList::CheckError("Error: no_answer");
}

Task<> SendData::M_Registration() {
    const Game_Control& menu = *Game_Control::GC;
    const AccountSettings& window = *AccountSettings::AS;
    const std::string mail = window.Input_Reg_Acc_Mail->text, password = window.Input_Reg_Acc_Pass_New->text;
    if (password != window.Input_Reg_Acc_Pass_Repeat->text) co_return ErrorList::CheckError("Error: 006");
    if (!has_length(password, 5, 20)) co_return ErrorList::CheckError("Error: 004");
    if (!has_length(mail, 5, 60)) co_return ErrorList::CheckError("Error: 007");

    const Blocked blocked;
    const Form form = session_form("m_Registration", {{"passwordPost", password}, {"emailPost", mail}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    Game_Control::is_registered = true;
    menu.Panel_Registration->hide();
    menu.Panel_Change_Password->show();
    menu.Text_mail_account->text = mail;
    window.Ramka_acc_settings->show();
    window.Ramka_acc_settings->play();
}

Task<> SendData::M_Change_Pass() {
    const Game_Control& menu = *Game_Control::GC;
    const AccountSettings& window = *AccountSettings::AS;
    const Ref<Node> fields[] = {window.Input_Change_Pass_Old, window.Input_Change_Pass_New,
                                window.Input_Change_Pass_Repeat};
    for (auto& field : fields)
        if (field->text.empty()) co_return ErrorList::CheckError("Error: 005");
    if (fields[1]->text != fields[2]->text) co_return ErrorList::CheckError("Error: 006");

    const Blocked blocked;
    const Form form = session_form("m_ChangePass", {{"Old_Pass", fields[0]->text}, {"New_Pass", fields[1]->text}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    for (auto& field : fields) field->text.clear();
    // Whoever had begun to replace a forgotten one needs no code any more.
    menu.Input_ResetPasswordCode->text.clear();
    for (auto& later :
         {menu.Input_ResetPasswordCode, menu.Button_AcceptCodeResetPassword, menu.Text_NewPasswordRestore})
        later->hide();
    menu.Button_SendCodeResetPassword->show();
    ErrorList::CheckError("Error: 10004");
}

// Asks once more when no answer comes: if the account is gone, the game would begin a new one under its key.
static Task<bool> delete_account(Form form) {
    const Reply first = co_await post_quietly(ServerUrls::StatSetUrl, form, {.changes = false});
    if (first.arrived) co_return bool(first);
    const Reply second = co_await ask(ServerUrls::StatSetUrl, form);
    const bool is_unknown = second.text == "Error: 002";
    if (second || is_unknown) co_return true;
    if (!second.lost) ErrorList::CheckError(second.arrived ? second.text : "Error: no_answer");
    co_return false;
}

// Typed twice: the password, or by a guest, who has none, the word DELETE. The next start is a first one.
Task<> SendData::M_DeleteAcc() {
    const AccountSettings& window = *AccountSettings::AS;
    const std::string written = window.Input_delete_pass->text, again = window.Input_delete_pass_repeat->text;
    if (trim(written).empty() || trim(written) != trim(again)) co_return ErrorList::CheckError("Error: 006");
    if (!Game_Control::is_registered && upper(trim(written)) != "DELETE") co_return report("Must write DELETE");

    const Blocked blocked;
    if (co_await delete_account(session_form("m_DeleteAcc").add("Pass", written))) {
        platform.settings.clear();
        close_window();
    }
    co_await seconds(0.2);
}
