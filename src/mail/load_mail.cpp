// The player's letters as rows of the mail panel. What a letter says is loaded when it is opened.
#include "mail/mail.h"

#include "engine/rich_text.h"
#include "engine/text.h"
#include "engine/words.h"
#include "mail/open_letter.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "settings/composed_texts.h"
#include "shop/check_every.h"

namespace {

struct Letter {
    int time = 0, read = 0, received = 0;
    std::string theme;
    bool has_gift = false;
};

// A record has five fields: time, read, received, theme and gift. One whose first three fields
// take_fields refuses is left out, and the others still become letters.
std::vector<Letter> read_letters(const std::string& answer) {
    std::vector<Letter> letters;
    for (const Fields& record : records(split(answer, mark::dash), 5)) {
        // Whatever isn't "0" in the last field counts as a gift.
        Letter letter{.theme = with_live_tags(record[3]), .has_gift = record[4] != "0"};
        if (take_fields(record, {{0, letter.time}, {1, letter.read}, {2, letter.received}})) letters.push_back(letter);
    }
    return letters;
}

void write_texts(Mail& row) {
    // The row keeps top as it came and localizes it only for display, so this can be repeated at
    // any time.
    row.Text_mail_theme->text = localized(row.top);
    row.CheckTime();
}
ENGINE_AT_START(composed_texts().push_back([] {
    for (auto& row : Game_Control::GC->All_Mail_list) write_texts(*row);
});)

void add_row(const Letter& letter) {
    auto& menu = *Game_Control::GC;
    // Without a copy or a Mail on it, this letter gets no row and isn't listed.
    Node* node = copy(menu.Mail_Prefab, menu.Content_Mail);
    Mail* row = node ? node->get<Mail>() : nullptr;
    if (!row) return;
    row->time_send = letter.time;
    row->is_read = letter.read;
    row->is_received = letter.received;
    row->is_noReward = !letter.has_gift;
    row->top = letter.theme;
    // The marks are chosen from the fields set above, so those come first.
    row->show_marks();
    write_texts(*row);
    if (!row->is_read) menu.Red_Point_Mail->show();
    menu.All_Mail_list.push_back(row);
}

// The same button opens the list or, without letters, the empty box.
bool choose_panel(Control_Panel& button) {
    // Control_Panel::prepare runs this before Target is shown, which is why the target may still
    // be changed here.
    const auto& menu = *Game_Control::GC;
    button.Target = menu.All_Mail_list.empty() ? menu.Panel_Empty_Mail : menu.Panel_Mail;
    // The dates tell how long ago a letter was sent, so they are written again whenever the panel
    // opens.
    for (auto& letter : menu.All_Mail_list) letter->CheckTime();
    OpenLetter::OL->close();
    return true;
}

// The preparation is looked up by the name of the button's present target. That may be either
// panel, as the last press left it, so both names lead to the same function.
ENGINE_AT_START(panel_preparations()["Panel_Mail"] = panel_preparations()["Panel_Empty_Mail"] = choose_panel;)

}  // namespace

void LoadData::GetMail(const std::string& dataLoad) {
    auto& menu = *Game_Control::GC;
    const std::vector<Letter> letters = read_letters(dataLoad);
    // Without this, an answer that has no letters would still swap the empty box for an empty list
    // below.
    if (letters.empty()) return;
    for (const Letter& letter : letters) add_row(letter);
    auto& rows = menu.All_Mail_list;
    // Newest first, and letters of the same time keep their order. ask_for_new_mail relies on it:
    // it sends the time of the first row as that of the newest letter.
    std::ranges::stable_sort(rows, std::greater(), [](auto& row) { return row->time_send; });
    for (std::size_t i = 0; i < rows.size(); ++i) rows[i]->node()->set_sibling_index(i);
    // Only a player who is looking at the empty box needs the swap. Otherwise choose_panel picks
    // the panel at the next press.
    if (menu.Panel_Empty_Mail->shown()) {
        menu.Panel_Mail->show();
        menu.Panel_Empty_Mail->hide();
    }
}

Task<> LoadData::CheckPrivateMail() {
    return start_up_load(2, ServerUrls::StatGetUrl, session_form("m_check_private_mail"),
                         [this](const std::string& answer) { return GetMail(answer), true; }, {.players_words = true});
}

// One check at a time: a second caller waits for the first, or every new letter would be there twice.
Task<> SendData::CheckMail() {
    if (!mail_check.running()) mail_check = start(ask_for_new_mail());
    while (mail_check.running()) co_await next_frame();
}

Task<> SendData::ask_for_new_mail() {
    Form form = session_form("m_checkNewMail");
    const auto& letters = Game_Control::GC->All_Mail_list;
    // Without letters the form goes out with no lastMail at all.
    if (!letters.empty()) form.add("lastMail", letters[0]->time_send);
    const Reply reply = co_await post_quietly(ServerUrls::StatSetUrl, form, {.players_words = true, .changes = false});
    // After a failed or empty answer the rows and timerCheck stay as they are.
    if (!reply || reply.text.empty()) co_return;
    LoadData::LD->GetMail(reply.text);
    CheckEvery::timerCheck = 60;
}
