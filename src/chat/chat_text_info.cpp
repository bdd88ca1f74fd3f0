/*
 * Turns one piece of chat data into a visible row: a written message, a spoken one or news. Both
 * fill methods read the data first, then let go of the last message, store the new values and end
 * with take_voice and lay_out. That order matters, because the layout depends on
 * type_notification, writer_id and is_audio. A row is used again for other messages, so a clip or
 * translation left over from the last one must not reach the next.
 */
#include "chat/chat_text_info.h"

#include "chat/chat.h"
#include "chat/relative_time.h"
#include "engine/rich_text.h"
#include "engine/words.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "player/player_look.h"
#include "player/player_rows.h"

OPERATIONS(Chat_text_info, ShowPlayer_From_Chat_Info, Answer, Translate, PlayAudio)

bool Chat_text_info::own() const { return writer_id == Game_Control::Player_ID; }

// A translation or a voice that still comes for the last message finds nothing to go on with.
void Chat_text_info::forget_last_message() {
    // Playback stops before the clip is dropped; otherwise this row would stay the active voice
    // while it already shows another message.
    if (ActiveVoiceMessage == this) StopPlaybackFromOutside();
    original_text.clear();
    cachedVoiceClip.reset();
    voiceClipLoaded = false;
    dataNotification.clear();
}

// A style whose picture is missing falls back to frame 0.
static Picture bubble_frame(int style) {
    static const PictureTable frames("ramka_chat", 4);
    return frames[style] ? frames[style] : frames[0];
}

bool Chat_text_info::fill(const Fields& message) {
    int bubble = 0;
    if (!take_fields(message, {{0, writer_id}, {2, writer_level}, {7, bubble}, {8, writer_server}, {9, reputation}}))
        return false;
    // Only after the fields could be read is the old message let go, so an unreadable one costs
    // the row neither its voice nor its translation.
    forget_last_message();
    type_notification = 0;
    writer_name = message[1];
    OriginalTime = message[4];
    Text_writer_level->text = message[2];
    show_player(writer_avatar_image, writer_ramka, Reputation_back, message[5], message[6], reputation);
    Back_image_chat_text->picture = bubble_frame(bubble);

    const std::string text = with_live_tags(message[3]), answered(message[10]);
    const bool to_player = answered == Game_Control::GC->Text_Name_avatar_panel->text;
    // An answer to Ann begins with "<#00DCFF>Ann<#fff>,", and one to the player himself has the
    // other colour. It is kept apart from the text because show_voice_time puts it before a spoken
    // message too.
    answerPlayer = answered.empty() ? "" : (to_player ? "<#FAFF00>" : "<#00DCFF>") + answered + "<#fff>,";
    Text_writer_message->text = answered.empty() ? text : answerPlayer + " " + text;
    if (std::string& written = Chat::CH->Input_Text_Chat->text; writer_id == Game_Control::Player_ID && written == text)
        written.clear();  // it was said, though the answer got lost
    // This comes after the text was written, since for a spoken message show_voice_time replaces
    // that text with its label and length.
    take_voice(message[11] == "1" ? message[12] : "", message[13]);
    lay_out();
    return true;
}

bool Chat_text_info::fill_with_news(const std::string& data) {
    if (!Chat::CH->ShowTextNotification(data, Text_notification, false)) return false;
    forget_last_message();
    writer_id = 0;
    // The kind is a single digit at the front: '3' - '0' gives 3. Being other than 0, it makes
    // lay_out show the news part.
    type_notification = data[0] - '0';
    dataNotification = data;
    OriginalTime.clear();
    take_voice("", "");
    lay_out();
    return true;
}

// The path comes from another player: it may lead nowhere but to a file of the server.
static bool is_safe(std::string_view path) {
    // Spaces and control characters are refused. As unsigned char, the bytes of letters beyond
    // ASCII count as more than 127 and pass.
    const auto unfit = [](unsigned char letter) { return letter <= ' ' || letter == 127; };
    return path.starts_with('/') && path.find("..") == path.npos && std::ranges::none_of(path, unfit);
}

// A path that is_safe refuses, or an empty one, makes the row an ordinary one without play button
// and slider. A length that can't be read or is negative becomes 0.
void Chat_text_info::take_voice(std::string_view path, std::string_view length) {
    is_audio = is_safe(path);
    currentVoicePath = is_audio ? path : "";
    voiceDuration = is_audio ? std::max(read_int(length).value_or(0), 0) : 0;
    for (auto& part : {Button_Play, Slider_Voice}) part->show(is_audio);
    if (is_audio) show_voice_time();
}

void Chat_text_info::show_voice_time() {
    Text_writer_message->text = answerPlayer + " " + localized("Micro_message") +
                                formatted(" (00:00 / {0:00}:{1:00})", voiceDuration / 60, voiceDuration % 60);
}

// What others say begins at the left, and the player's own words at the right.
void Chat_text_info::lay_out() {
    const bool news = type_notification != 0, right = !news && own();
    Notification_player_chat_inside->show(news);
    const Ref<Node> buttons = icon_translate->parent();
    for (auto& part : {chat_aligment_horizontal, rt, buttons}) part->show(!news);
    // With four children last is 3: the player's own picture goes to place 3 and the buttons to 0,
    // and for others it is the other way round.
    const int last = int(Father->children().size()) - 1;
    rt->set_sibling_index(right ? last : 0);
    buttons->set_sibling_index(right ? 0 : last);
    Father->resize({Father->size().x, (news ? Notification_player_chat_inside : chat_aligment_horizontal)->size().y});
    for (auto& text : {Text_writer_Name, Text_writer_message}) text->align = right ? Look::right : Look::left;
    writer_avatar_image->scale.x = right ? -1 : 1;
    icon_answer->show(!news && !right);
    icon_translate->show(!news && !right && !is_audio && can_translate());
    Father->show();
}

void Chat_text_info::show_time() {
    // News has no time, because fill_with_news clears it, and so its row is left alone.
    if (OriginalTime.empty()) return;
    const std::string time = ChatRelativeTime::ToRelative(OriginalTime);
    Text_writer_Name->text =
        own() ? "<#ffff>" + time + "     <#FFD072>" + writer_name : writer_name + "     <#ffff>" + time;
}

void Chat_text_info::ShowPlayer_From_Chat_Info() {
    open_profile({writer_id, writer_level, writer_server, reputation, writer_name, writer_avatar_image, writer_ramka,
                  Reputation_back},
                 "chat");
}

void Chat_text_info::Answer() {
    const Chat& chat = *Chat::CH;
    chat.Text_AnswerAdress->text = writer_name;
    for (const auto& part : {chat.Text_AnswerAdress, chat.Button_Close_Answer}) part->show();
}
