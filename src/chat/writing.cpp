// What the player writes, and what comes back.
#include "chat/chat.h"
#include "engine/rich_text.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/server_urls.h"

OPERATIONS(Chat, Send_Text_Chat, CloseAnswer)

void Chat::Send_Text_Chat() {
    if (Input_Text_Chat->text.empty() || CurrentChat == private_chats) return;
    const double pause = CurrentChat == everybody ? timer_limit_chat_global : timer_limit_chat_other;
    // Less than a second left counts as over, so the error below doesn't have to tell of 0
    // seconds.
    if (pause < 1) return void(start(SendChatMessage()));
    ErrorList::CheckError("Error: 044");
    ErrorList::ErList->Text_error->text = localized("text_error_044", to_int(pause));
}

Task<> Chat::SendChatMessage() {
    const Blocked blocked;
    const Pressed pressed(Button_Chat_Send);
    // Remembered before the wait, so that take_answer can tell whether the player has moved to
    // another channel since.
    const ChatPlace asked = ChatPlace::now();
    Form form = message_form(Input_Text_Chat->text);
    form.add("isLocal", 0);
    add_partner(form);
    Reply reply = co_await ask(ServerUrls::ViewerChatUrl, form, {.players_words = true});
    // Here it is open whether the server took the message. The chat is read again, and an input
    // that has been emptied by then counts as arrival; otherwise the text stays for another try.
    if (reply.may_count) {
        co_await CheckChat(true);
        reply.arrived = Input_Text_Chat->text.empty();  // what stands among the messages isn't written any more
    }
    if (!reply.arrived) co_return ErrorList::CheckError("Error: no_answer");
    if (reply) Input_Text_Chat->text.clear();
    take_answer(reply, asked);
}

// Holds the fields that written and spoken messages share. Callers add their own, and the partner
// through add_partner.
Form Chat::message_form(const std::string& text) const {
    const ChatPlace place = ChatPlace::now();
    return Form()
        .add("tokenPost", Game_Control::Key)
        .add("text_chat", text)
        .add("Session", CheckSession::Session)
        .add("typeChat", place.channel)
        .add("PlayerServ", ServerUrls::ActiveServer)
        .add("chatLastID", place.last_id)
        .add("answer", with_live_tags(Text_AnswerAdress->text))
        .add("ext", 1);
}

void Chat::add_partner(Form& form) const {
    if (CurrentChat == private_chat) form.add("targetId", SwitchButton::PrevSelectedChat->PlayerChatId);
}

void Chat::take_answer(const Reply& reply, const ChatPlace& asked) {
    constexpr double pause = 3, global_pause = 10;
    // Comes before the check for errors, so the quoted answer is gone after a refusal too. The
    // form has to be built before this, as it reads that text.
    CloseAnswer();
    if (!reply) return show_error(reply.text);
    // The pauses go by the channel the message was sent to, even if another one is open by now.
    if (asked.channel == everybody) timer_limit_chat_global = global_pause;
    if (asked.channel == guild || asked.channel == private_chat) timer_limit_chat_other = pause;
    const bool in_place = asked == ChatPlace::now();
    timer_check_chat = in_place ? 5 : 0;
    // An answer for another place is not shown, since show_messages would put it into the rows of
    // the channel that is open now.
    if (in_place) show_messages(reply.text, true);
}

void Chat::CloseAnswer() {
    for (const auto& part : {Button_Close_Answer, Text_AnswerAdress}) part->hide();
    Text_AnswerAdress->text.clear();
}
