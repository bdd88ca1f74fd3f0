/*
 * Opens the player's mail program with a letter that already holds the game's version in its
 * subject and the player's number in its body, which support needs to find him. Subject and body
 * are encoded, since spaces and line breaks can't stand in a link as they are.
 */
#include "settings/ui_mail_button.h"

#include "engine/http.h"
#include "engine/numbers.h"
#include "engine/platform.h"
#include "menu/control_panel.h"
#include "player/player_state.h"
#include "program/addresses.h"
#include "settings/feedback.h"
#include "start/version.h"

OPERATIONS(UIMailButton, SendEmail)

void UIMailButton::SendEmail(bool feedback) {
    const Form mail = Form()
                          .add("subject", "Brimvaulter " + app_version.text())
                          .add("body", formatted("Text: \r\n \r\n \r\nId: {0} \n", PlayerState::Player_ID));
    platform.open_page("mailto:" + addresses.support_mail + "?" + mail.url_encoded());
    // The rating panel is touched only when the button belongs to it.
    if (feedback) Feedback::FB->Button_Close_Feedback->ClosePanel();
}
