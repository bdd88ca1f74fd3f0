/*
 * Fills the one area where a letter is read, and empties it again. show writes theme, message and
 * gift cards from a Mail but leaves the selection alone: Mail::ShowSelectedMail sets that
 * beforehand, and Mail::VisualGetReward calls show again once the gifts are taken. close brings
 * back Choose_letter and ends the selection.
 */
#include "mail/open_letter.h"

#include "engine/words.h"
#include "items/goods.h"
#include "items/reward_card.h"
#include "mail/mail.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"

namespace {

// What a letter can't bring isn't shown.
void show_gift(Item& card, const Mail& letter, std::size_t place) {
    constexpr int last_square_picture = 9;
    const int code = letter.type_reward[place], type = letter.type_unit_reward[place];
    const bool gold = letter.is_gold_unit[place];
    const Good* good = good_of_code(code);
    // Given and random heroes are known by their type; other codes need a good that counts as a
    // gift.
    card.node()->show(type != 0 || (good && is_gift(*good)));
    if (code == given_hero) {
        show_given_hero(card, type, letter.grade_unit_reward[place], gold);
    } else if (const int stars = stars_of_reward(code)) {
        show_random_hero(card, stars, gold);
    } else if (good) {
        show_good(card, *good);
        card.Text_Count->text = IntToText::CheckNumber(letter.amount_reward[place], true);
        card.Sprite_Item->resize(code <= last_square_picture ? Vec2{95, 95} : Vec2{90, 100});
        card.node()->picture = Game_Control::GC->Button_alpha_2;
    }
}

}  // namespace

void OpenLetter::show(const Mail& letter) {
    // This one message brings its own theme, whatever top says.
    Text_Mail_Top->text = localized(letter.message == "MessageMail_1" ? "ThemeMail_1" : letter.top);
    Text_Mail_Message->text = localized(letter.message);

    const bool gifts_wait = !letter.is_noReward && !letter.is_received;
    Content_Mail_Gift->show(!letter.is_noReward);
    Icon_Already_Received->show(!letter.is_noReward && letter.is_received);
    enable(Button_TakeGift, gifts_wait);
    Button_TakeGift->show(gifts_wait);
    // The opposite of the button above: a letter can't be deleted while its gifts wait.
    enable(Button_DeleteMessage, !gifts_wait);
    for (std::size_t place = 0; place < letter.type_reward.size(); ++place)
        if (const Ref<Item> card = at(mail_gift, place)) show_gift(*card, letter, place);

    const Ref<Node> area = Game_Control::GC->All_objects_Mail;
    area->show();
    // Mail's Turning may have set it to 0 while the letter was loading.
    area->opacity = 1;
    Choose_letter->hide();
}

void OpenLetter::close() {
    Game_Control::GC->All_objects_Mail->hide();
    Choose_letter->show();
    // Cleared before the marks are drawn, or the row would keep the selected colour.
    if (const Ref<Mail> letter = std::exchange(Mail::SelectedMail, nullptr)) letter->show_marks();
}
