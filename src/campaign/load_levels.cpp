// Who waits on the campaign level that was tapped, and what it gives. The maps' own texts tell it, no server is asked.
#include "campaign/campaign_enemies.h"
#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "heroes/enemy_card.h"
#include "heroes/hero_growth.h"
#include "heroes/hero_records.h"
#include "items/item.h"
#include "items/item_list.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/load_data.h"
#include "net/take_fields.h"

namespace {

// Three outcomes share this type: a card that is left alone, a place that becomes empty and one
// that gets an enemy. A record that can't be read is none of them and gives an empty optional
// instead.
struct Place {
    bool stays = false;      // as it was
    int bosses = 0;          // a mark: see is_boss()
    EnemyRecord enemy = {};  // type 0: nobody stands here
};

// Only the normal map marks bosses: the fields behind the mark come one later there.
std::optional<Place> read_place(const Fields& fields, bool elite) {
    if (fields[0].empty()) return Place{.stays = true};
    if (fields[0] == "0") return Place();

    // A normal record has its stats from field 5, the class in 9 and the bonuses from 10 on, 13
    // fields in all; an elite one has them at 4, 8 and 9, 12 in all. The sizes in read_places have
    // to change together with these.
    const int stats = elite ? 4 : 5, class_name = stats + 4, bonuses = stats + 5;
    Place place;
    EnemyRecord& enemy = place.enemy;
    if (!elite && !take_fields(fields, {{4, place.bosses}})) return {};
    if (!take_fields(fields, {{0, enemy.type},
                              {1, enemy.grade},
                              {2, enemy.level},
                              {3, enemy.stars},
                              {stats, enemy.basic},
                              {bonuses, enemy.bonus}}))
        return {};
    // Refused here, so that a type without a hero record never reaches a card.
    if (!hero_records().contains(enemy.type)) return {};
    // Only creatures bring their class by name. A name that isn't among hero_classes leaves the
    // default in place.
    if (enemy.type >= first_creature)
        for (const HeroClass& known : hero_classes)
            if (known.name == fields[class_name]) enemy.hero_class = known;
    return place;
}

// The enemies stand before the last close_up mark of the preview. One bad record gives up the
// whole text, so callers get either all places or none.
std::optional<std::vector<Place>> read_places(const std::string& preview, std::size_t most, bool elite) {
    const auto enemies = before_last(preview, mark::close_up);
    if (!enemies) return {};
    const std::size_t size = elite ? 12 : 13;
    Fields fields = split(*enemies, mark::dash);
    // Six normal enemies make 78 fields; a closing mark adds an empty 79th, and 79 % 13 is 1, so
    // that one is dropped.
    if (fields.size() % size == 1 && fields.back().empty()) fields.pop_back();  // behind a closing mark
    // The upper limit matters to show_enemies, which uses each place as an index into its cards.
    if (fields.size() % size != 0 || fields.size() > most * size) return {};

    std::vector<Place> places;
    for (const Fields& record : records(fields, size)) {
        const auto place = read_place(record, elite);
        if (!place) return {};
        places.push_back(*place);
    }
    return places;
}

// The strongest creatures have a colour of their own only on the normal map.
void show_elite_colour(const Slot& card, const Unit& enemy) {
    if (enemy.Type < first_creature || enemy.Star < most_stars) return;
    card.GradeRamka->colour = Game_Control::GC->color_5grade;
    card.BackEllipse->colour = Game_Control::GC->color_5grade_back;
}

void show_whether_filled(int place, bool filled) {
    const Campaing_Level& campaign = *Campaing_Level::CL;
    campaign.Campaing_enemy_slot[place]->node()->show(filled);
    at(campaign.Empty_Slot_Campaing, place)->show(!filled);
}

// All places are read before the first card is touched, so a text that can't be read returns false
// and leaves both the cards and the stored power unchanged.
bool show_enemies(const std::string& preview, std::span<const Ref<Slot>> cards, int difficulty, bool elite) {
    const auto places = read_places(preview, cards.size(), elite);
    if (!places) return false;

    Decimal power;
    for (int i = 0; i < std::ssize(*places); ++i) {
        const auto& [stays, bosses, enemy] = (*places)[i];
        if (stays) continue;
        if (!elite) show_whether_filled(i, enemy.type != 0);
        const Slot& card = *cards[i];
        if (enemy.type == 0) {
            // Level 0 also keeps the card hidden when its wave is shown, whatever enemy stood
            // there before.
            if (elite) card.node()->get<Unit>()->Level = 0;  // tells how many waves there are
            continue;
        }
        Unit& unit = show_enemy(card, enemy);
        if (elite) {
            show_elite_colour(card, unit);
        } else {
            card.Boss_info->show(is_boss(i, bosses));
            // On the second easy level the share is 0.75, so 400 HP become 300.
            if (const float share = Campaing_Level::share_of_health(); share < 1)
                unit.HP = to_int(half_even(share * static_cast<float>(unit.HP)));
        }
        // The power is added up after the share and the factor, so that the sum counts the enemies
        // as changed and not as the text gives them.
        strengthen(unit, Campaing_Level::enemy_factor(difficulty));
        power += enemy_power(unit);
    }
    Game_Control::PowerCampaingEnemy = power;
    return true;
}

}  // namespace

void LoadData::M_GetCampanyInfo() {
    const std::string& preview = Map_Levels::SelectedMap->preview(Campaing_Level::CurrentDifficult);
    // The rewards are shown only if the enemies of the same text could be read.
    if (ParseCampaignLevelInfo(preview)) ParseCampaignLevelExtra(preview);
}

bool LoadData::ParseCampaignLevelInfo(const std::string& preview) {
    const Campaing_Level& campaign = *Campaing_Level::CL;
    if (!show_enemies(preview, campaign.Campaing_enemy_slot, Campaing_Level::CurrentDifficult, false)) return false;
    // Has to follow show_enemies, which has just stored this power.
    campaign.Text_Power_Enemy_campaing->text = IntToText::CheckNumber(Game_Control::PowerCampaingEnemy);
    return true;
}

void LoadData::ParseCampaignLevelExtra(const std::string& preview) {
    constexpr std::pair<std::string_view, int> rewards[] = {{"g", 0},  {"c", 1},  {"a", 2}, {"e", 4}, {"k1", 6},
                                                            {"k2", 7}, {"k3", 8}, {"s", 9}, {"i", 10}};
    constexpr int hero_experience = 3, artefact = 5;  // on every level

    const Nodes& icons = Game_Control::GC->Reward_array;
    // A text without the mark gives no rewards, and only the two icons that every level has are
    // shown.
    const Fields given = split(after_first(preview, mark::close_up).value_or(""), mark::dash);
    // Names are compared as whole fields; unknown ones show nothing, and a repeated one shows its
    // icon once.
    for (auto& [name, icon] : rewards)
        if (std::ranges::count(given, name)) at(icons, icon)->show();
    at(icons, hero_experience)->show();
    at(icons, artefact)->show();

    // Its kinds take turns through all difficulties.
    const int level = levels_of_a_map * (Campaing_Level::CurrentDifficult - 1) + Map_Levels::SelectedLevel;
    // Level 1 on hard counts as 269, and 268 % 6 + 1 makes kind 5. Taking 1 off before and adding
    // it after keeps the kinds between 1 and 6.
    const int kind = (level - 1) % 6 + 1;
    if (Item* item = at(icons, artefact)->get<Item>()) {
        item->Id = "randArt_" + std::to_string(kind);
        item->Sprite_Item->picture = picture_of_good(item->Id);
    }
}

void LoadData::M_GetCampanyInfoElite() {
    const int difficulty = Campaing_Level::CurrentDifficultElite;
    // Before an elite map has been shown the difficulty is 0, and nothing in the window is
    // touched.
    if (difficulty < 1 || difficulty > 5) return;
    const Nodes& icons = Game_Control::GC->Reward_array_Elite;
    // Icons 6 and 7 exclude each other: 6 belongs to easy, 7 to every harder difficulty.
    at(icons, 6)->show(difficulty == 1);
    at(icons, 7)->show(difficulty > 1);
    at(icons, 8)->hide();
    ParseCampaignLevelInfoElite(Map_Levels::SelectedMap->preview(difficulty));
}

// The power goes to the same Game_Control value as on the normal map and replaces what a level
// there has left; no text is written for it here.
bool LoadData::ParseCampaignLevelInfoElite(const std::string& preview) {
    return show_enemies(preview, Campaing_Level::CL->Campaing_enemy_slot_elite, Campaing_Level::CurrentDifficultElite,
                        true);
}
