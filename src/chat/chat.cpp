/*
 * Keeps the open chat channel up to date by asking the server at intervals. Once the player is
 * loaded, each step counts a timer down and at its end starts a check, which the player can also
 * cause by opening the chat. A check remembers the tab, channel and last message it asked about
 * and drops new messages if any of these has changed by the time the answer comes. Errors are
 * shown regardless of that.
 */
#include "chat/chat.h"

#include "chat/chat_text_info.h"
#include "chat/guild_channel.h"
#include "engine/dates.h"
#include "engine/text.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/check_session.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/server_urls.h"

MEMBERS(Chat, Reput_red, Reput_blue)

void Chat::wake() {
    CH = this;
    CurrentChat = everybody;
    SelectedPrivateId = 0;
    load_chat_settings();
}

void Chat::first_step() {
    SwitchButton::PrevSelectedChat = Button_global->get<SwitchButton>();
    lay_behind(Game_Control::GC->Selected_chat, Button_global);
}

void Chat::step() {
    if (!LoadData::LD->all_load) return;  // until the player is known, his own messages would look like others'
    // While the summoned leader is on screen, news wait in their queue.
    if (income_window && !Game_Control::GC->Panel_Summon_Leader_Anim->shown()) ShowNotificationRoot();
    if (timer_check_chat > 0) {
        timer_check_chat -= game_clock.delta;
    } else {
        start(CheckChat(false));
    }
    // The limits on sending use unscaled time, unlike the check above, so changing the game's
    // speed doesn't alter them. They stop once below 1.
    for (double* pause : {&timer_limit_chat_global, &timer_limit_chat_other})
        if (*pause >= 1) *pause -= game_clock.unscaled_delta;
}

ChatPlace ChatPlace::now() {
    const Ref<SwitchButton> tab = SwitchButton::PrevSelectedChat;
    return {tab, Chat::CurrentChat, tab ? tab->chatLastID : 0};
}

Task<> Chat::CheckChat(bool list_down) {
    std::optional<Blocked> cover;
    if (list_down) cover.emplace();
    // Set before the wait, or step() would start another check on each frame until the answer
    // came.
    timer_check_chat = 30;
    const ChatPlace asked = ChatPlace::now();
    Form form;
    form.add("tokenPost", Game_Control::Key)
        .add("Session", CheckSession::Session)
        .add("PlayerServ", ServerUrls::ActiveServer)
        .add("typeChat", asked.channel)
        .add("chatLastID", asked.last_id);
    add_partner(form);
    const Reply reply = co_await ask(ServerUrls::ViewerChatUrl, form, {.players_words = true});
    // Counted again from the answer: 5 seconds while the chat is open, 30 while it is closed.
    timer_check_chat = Panel_Chat->shown() ? 5 : 30;
    if (reply.arrived && !reply) show_error(reply.text);
    if (asked != ChatPlace::now()) co_return;
    if (reply) co_return show_messages(reply.text, list_down);
    // Reached when the check failed; the notice stands in only for a list that isn't visible, so
    // messages already shown stay.
    Not_loaded->show(!asked.tab->TargetCanvas->shown());
}

void Chat::show_error(const std::string& answer) {
    constexpr std::string_view muted = "Error: 4234";
    if (answer == "Error: 005") {  // put out of his guild, he learns it once
        Game_Control::GC->Scroll_View_Chat_Guild->canvas_on = false;
        // exchange() returns the old value: the first time false, so the error is shown, and after
        // that true, which ends here.
        if (std::exchange(noGuild, true)) return;
        ErrorList::CheckError("Error: chat_no_guild");
        close_guild_channel();
    } else if (answer.starts_with(muted)) {
        const Fields fields = split(answer, mark::dash);
        // A missing or unreadable number counts as 0. A pause of 1 day, 2 hours, 3 minutes and 4
        // seconds is written as 01:02:03:04.
        const TimeSpan pause = time_span(fields.size() > 1 ? read_int(fields[1]).value_or(0) : 0);
        ErrorList::CheckError(std::string(muted));
        ErrorList::ErList->Text_error->text =
            localized("text_error_4234") +
            formatted(" {0:#00}:{1:#00}:{2:#00}:{3:#00}", pause.days, pause.hours, pause.minutes, pause.seconds);
    } else {
        ErrorList::CheckError(answer);
    }
}
