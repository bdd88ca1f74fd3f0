// The cards that show what a quest gives.
#include "engine/numbers.h"
#include "engine/text.h"
#include "items/goods.h"
#include "items/reward_card.h"
#include "menu/game_control.h"
#include "net/load_data.h"

// The shared show_good fills the card first; the count, the size and the plain frame of quest
// cards are then set over it.
static void show_good(Item& card, const Good& good, std::string_view count) {
    show_good(card, good);
    card.Text_Count->text = count;
    card.Sprite_Item->resize(good.item == "Ingot" ? Vec2{90, 100} : Vec2{95, 95});
    card.node()->picture = Game_Control::GC->frame2;
}

// Type, grade and "1" for a gold one, with "/" between them.
static void show_hero(Item& card, std::string_view hero) {
    // For example, "12/5/1" is type 12, grade 5, in gold. If type or grade is no number, the card
    // keeps what it showed before.
    const Fields fields = split(hero, "/");
    const auto type = read_int(at(fields, 0)), grade = read_int(at(fields, 1));
    if (type && grade) show_given_hero(card, *type, *grade, at(fields, 2) == "1");
}

// The slot is shown before the code is looked at, so a code that fits no branch still leaves it
// visible. A code up to 37 without a good goes on to the other two branches.
void LoadData::FillQuestRewardSlot(Ref<Item> slot, int code, std::string_view count) {
    if (!slot) return;
    slot->node()->show();
    constexpr int last_good = 37;
    if (const Good* good = code <= last_good ? good_of_code(code) : nullptr) {
        show_good(*slot, *good, count);
    } else if (code == given_hero) {
        // Here count carries the hero's description instead of a number.
        show_hero(*slot, count);
    } else if (const int stars = stars_of_reward(code)) {
        show_random_hero(*slot, stars, count == "1");
    }
}
