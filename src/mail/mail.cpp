/*
 * Handles what the player does with a letter: opening it, taking its gifts and deleting it. The
 * first opening asks the server, and GetMailInfo fills message and gift slots; later openings show
 * what is kept. ShowSelectedMail then makes the letter SelectedMail, from which the two SendData
 * operations learn which one is meant. They hold on to that letter while they wait, and only a
 * good answer changes it, through VisualGetReward or DeleteMail. The row's marks follow from its
 * flags and from SelectedMail, so show_marks has to run after a change of either.
 */
#include "mail/mail.h"

#include "engine/dates.h"
#include "engine/log.h"
#include "engine/numbers.h"
#include "engine/rich_text.h"
#include "engine/text.h"
#include "engine/words.h"
#include "items/goods.h"
#include "mail/open_letter.h"
#include "menu/control_panel.h"
#include "menu/elapsed_time.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "net/server_urls.h"

OPERATIONS(Mail, M_OpenMail)
OPERATIONS(SendData, M_GetMailReward, M_DeleteMail)

namespace {

// The letter that was open is gone until the next one is here. If none comes, it is back.
struct Turning {
    const Ref<Node> letter = Game_Control::GC->All_objects_Mail, none = OpenLetter::OL->Choose_letter;
    const Blocked next{OpenLetter::OL->Next_letter};

    Turning() {
        letter->opacity = 0;
        none->hide();
    }
    // Runs on the failing way out of ReadMailRequest, too. If a letter's area is shown by then,
    // old or new, the hint to choose one stays hidden.
    ~Turning() {
        letter->opacity = 1;
        none->show(!letter->shown());
    }
    // A copy would run the destructor's steps a second time.
    Turning(const Turning&) = delete;
};

Form letter_form(std::string_view method, const Mail& letter) {
    return session_form(method, {{"id_time", letter.time_send}});
}

// However the answer ends, it concerns the letter that was asked for: another one may be open by then.
Task<Reply> ask_about(Ref<Mail> letter, std::string method, Ref<Node> button) {
    // Both objects live in the coroutine's frame, so they last until the answer is here.
    const Blocked blocked;
    const Pressed pressed(button);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, letter_form(method, *letter));
    co_return reply;
}

// Code 0 stands for an empty slot, as in the default values.
struct LetterGift {
    int code = 0, count = 0, type = 0, grade = 0;
    bool gold = false;
};

// The value is a count, of a random hero "1" for a gold one, and of a given one his type, grade and gold.
std::optional<LetterGift> read_gift(std::string_view code_field, std::string_view value) {
    const auto code = read_int(code_field);
    if (!code) return {};
    if (*code == 0) return LetterGift{};
    // The code doubles as the type here. A type other than 0 is how show_gift and VisualGetReward
    // recognise a hero.
    if (stars_of_reward(*code)) return LetterGift{.code = *code, .type = *code, .gold = value == "1"};
    if (*code != given_hero) {
        const auto count = read_int(value);
        return count ? std::optional(LetterGift{.code = *code, .count = *count}) : std::nullopt;
    }
    // "3/2/1" gives type 3, grade 2 and gold. Type and grade must be numbers; anything but "1" in
    // the third place means not gold.
    const Fields hero = split(value, "/");
    const auto type = read_int(at(hero, 0)), grade = read_int(at(hero, 1));
    if (!type || !grade) return {};
    return LetterGift{.code = *code, .type = *type, .grade = *grade, .gold = at(hero, 2) == "1"};
}

}  // namespace

// The text is relative to the present moment and goes stale, so callers repeat this.
void Mail::CheckTime() { Text_mail_date->text = localized("ago", elapsed_time(utc_now() - time_send)); }

void Mail::show_marks() {
    const auto& menu = *Game_Control::GC;
    // Being selected outweighs being read: the open letter has its own colour until another is
    // chosen or it is closed.
    read_status_image->colour = SelectedMail == this ? menu.mail_selected_color
                                : is_read            ? menu.mail_read_color
                                                     : menu.mail_unread_color;
    gift_status_image->picture = is_noReward   ? menu.Sprite_Empty
                                 : is_received ? menu.mail_gift_received
                                               : menu.mail_gift_not_received;
    gift_status_image->colour = {1, 1, 1, is_received ? 0.4f : 1};
    // The tag is "Gift" only while there is something left to take.
    node()->tag = is_noReward || is_received ? "" : "Gift";
}

void Mail::M_OpenMail() {
    if (is_loaded) {
        ShowSelectedMail();
    } else {
        start(ReadMailRequest());
    }
}

// A message may begin like an error: a whole letter is none.
Task<> Mail::ReadMailRequest() {
    // Lives to the end of the coroutine, so on success ShowSelectedMail has already shown the
    // letter when it is destroyed.
    const Turning turning;
    const Reply reply = co_await ask(ServerUrls::StatSetUrl, letter_form("m_readMail", *this),
                                     {.players_words = true, .changes = false});
    if (!GetMailInfo(reply.text)) {
        report("a letter can't be read");
        // Three cases: no answer came, the server sent an error, or the answer is neither a letter
        // nor an error, which leaves the bare "Error: ".
        co_return ErrorList::CheckError(!reply.arrived     ? "Error: no_answer"
                                        : reply.is_error() ? reply.text
                                                           : "Error: ");
    }
    is_loaded = is_read = true;
    ShowSelectedMail();
    Game_Control::GC->All_objects_Mail->play();
}

// The message, then code and value of each gift.
bool Mail::GetMailInfo(const std::string& dataLoad) {
    const Fields fields = split(dataLoad, mark::dash);
    // All slots are read into this array first. One that can't be read ends the method before the
    // letter's own fields are touched.
    std::array<LetterGift, 4> gifts;
    for (std::size_t i = 0; i < gifts.size(); ++i) {
        // Field 0 is the message, so slot 0 takes fields 1 and 2, and slot 3 takes fields 7 and 8.
        const auto gift = read_gift(at(fields, 2 * i + 1), at(fields, 2 * i + 2));
        if (!gift) return false;
        gifts[i] = *gift;
    }
    message = with_live_tags(fields[0]);
    for (std::size_t i = 0; i < gifts.size(); ++i) {
        type_reward[i] = gifts[i].code;
        amount_reward[i] = gifts[i].count;
        type_unit_reward[i] = gifts[i].type;
        grade_unit_reward[i] = gifts[i].grade;
        is_gold_unit[i] = gifts[i].gold;
    }
    // Replaces what the list said about a gift: with code 0 in all slots there is none.
    is_noReward = std::ranges::count(type_reward, 0) == std::ssize(type_reward);
    return true;
}

void Mail::ShowSelectedMail() {
    const auto& menu = *Game_Control::GC;
    // SelectedMail changes before the marks are drawn, because show_marks compares against it. The
    // former letter thereby loses the selected colour.
    if (const Ref<Mail> before = std::exchange(SelectedMail, this)) before->show_marks();
    show_marks();
    OpenLetter::OL->show(*this);
    if (std::ranges::all_of(menu.All_Mail_list, [](auto& letter) { return letter->is_read; }))
        menu.Red_Point_Mail->hide();
}

void Mail::VisualGetReward(const std::string& dataloadUnit) {
    is_received = true;
    show_marks();
    // Another letter may have been opened during the wait; its display must not be overwritten.
    if (SelectedMail == this) OpenLetter::OL->show(*this);
    GivenGoods goods;
    bool heroes = false;
    for (std::size_t i = 0; i < type_reward.size(); ++i) {
        const Good* good = good_of_code(type_reward[i]);
        if (good && is_gift(*good)) goods.push_back({good, amount_reward[i]});
        // The answer's heroes are passed on only if a slot promised one.
        heroes |= type_unit_reward[i] != 0;
    }
    give(goods, heroes ? dataloadUnit : "");
}

void Mail::DeleteMail() {
    auto& menu = *Game_Control::GC;
    // Closing comes first, so that SelectedMail lets go of the letter. The list then drops the row
    // before its node is destroyed, since other code goes through the list and uses its rows.
    if (SelectedMail == this) OpenLetter::OL->close();
    std::erase(menu.All_Mail_list, Ref<Mail>(this));
    node()->destroy();
    if (!menu.All_Mail_list.empty()) return;
    menu.Panel_Mail->hide();
    menu.Panel_Empty_Mail->show();
}

Task<> SendData::M_GetMailReward() {
    // Kept apart from SelectedMail, which can change before the answer is here.
    const Ref<Mail> letter = Mail::SelectedMail;
    if (Control_Panel::ignores_presses() || !letter) co_return;
    const Reply reply = co_await ask_about(letter, "m_getMailGift", OpenLetter::OL->Button_TakeGift);
    if (reply) letter->VisualGetReward(reply.text);
}

Task<> SendData::M_DeleteMail() {
    const Ref<Mail> letter = Mail::SelectedMail;
    if (Control_Panel::ignores_presses() || !letter) co_return;
    const Reply reply = co_await ask_about(letter, "m_deleteMail", OpenLetter::OL->Button_DeleteMessage);
    if (reply) letter->DeleteMail();
}
