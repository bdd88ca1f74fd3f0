// The gems in the collection book, each of four parts. Parts strengthen all heroes, and whole gems do so once more.
#include "collection/collection_sums.h"
#include "dungeon/dungeon_control.h"
#include "heroes/hero_stat_calculator.h"
#include "menu/game_control.h"

OPERATIONS(CollectionGemInfo, OpenInfoGem)
OPERATIONS(DisableGemMaterial, DisableMaterial)

namespace {

using C = Collection;

// factor is a reference, so a write through the constant table changes HeroStatCalculator itself.
struct GemStat {
    Counter parts, whole;
    int most;  // parts
    Shown bonus;
    float& factor;
};
// Indexed by CollectedStat. 31 gems of four parts make 124, the 32 of speed make 128, and together
// they are the 500 depths.
const GemStat gem_stats[] = {
    {&C::total_gem_hp, &C::full_gem_hp, 124, &C::Text_collect_bonus_gem_hp, HeroStatCalculator::GemCollection_Mult_HP},
    {&C::total_gem_damage, &C::full_gem_damage, 124, &C::Text_collect_bonus_gem_damage,
     HeroStatCalculator::GemCollection_Mult_Damage},
    {&C::total_gem_defense, &C::full_gem_defense, 124, &C::Text_collect_bonus_gem_defense,
     HeroStatCalculator::GemCollection_Mult_Defense},
    {&C::total_gem_speed, &C::full_gem_speed, 128, &C::Text_collect_bonus_gem_speed,
     HeroStatCalculator::GemCollection_Mult_Speed}};

constexpr int parts_of_gem = C::parts_of_gem, gem_count = C::depth_count / parts_of_gem;

// The cover shrinks with each part; a line marks its edge.
void show(CollectionGemInfo& gem) {
    // With no part collected, the gem's nodes stay as the scene or an earlier call left them.
    if (gem.level == 0) return;
    // One part leaves 0.75 of the cover, three leave 0.25.
    gem.Black_Gem->fill = 1 - float(gem.level) / parts_of_gem;
    gem.Black_Gem->show(gem.level < parts_of_gem);
    gem.Light_gem->show(gem.level == parts_of_gem);
    gem.Block_gem_line_1->show(gem.level == 1);
    gem.Block_gem_line_2->show(gem.level == 2);
    gem.Block_gem_line_3->show(gem.level == 3);
    gem.Text_collect_gem->text = formatted("{0}/{1}", gem.level, parts_of_gem);
}

}  // namespace

void Collection::count_gems() {
    for (auto& stat : gem_stats) this->*stat.parts = this->*stat.whole = 0;
    for (int i = 0; i < gem_count; ++i) {
        // Depths count from 1, so gem 0 takes 1 to 4 and the last, gem 124, takes 497 to 500.
        const auto first = collect_gem_height.begin() + 1 + i * parts_of_gem;
        const int level = std::count(first, first + parts_of_gem, true);
        // Gems 0 to 30 raise health, 31 to 61 damage, 62 to 92 defence, the rest speed. Gem 124
        // would give 124 / 31 = 4, so the limit keeps it with speed.
        const GemStat& stat = gem_stats[std::min(i / C::gems_of_stat, int(speed))];
        this->*stat.parts += level;
        this->*stat.whole += level == parts_of_gem;
        // The sums are already taken, so a gem without a place on the page still counts. show()
        // reads level, which has to be set first.
        if (const auto gem = at(Gems, i)) {
            gem->level = level;
            show(*gem);
        }
    }

    int all_parts = 0, all_whole = 0;
    for (int i = hp; i < stat_count; ++i) {
        const GemStat& stat = gem_stats[i];
        // A part gives one per cent and a whole gem two more: ten parts with two whole gems among
        // them give 14 per cent, a factor of 1.14.
        const int parts = this->*stat.parts, whole = this->*stat.whole, percent = parts + 2 * whole;
        at(Text_collected_gem, i)->text = progress(parts, stat.most);
        at(collection_triangle_NotFull_Gem, i)->fill = float(parts) / float(stat.most);
        at(collection_triangle_Full_Gem, i)->fill = float(whole) / float(stat.most);
        if (percent > 0) (this->*stat.bonus)->text = bonus_of_all(i, float(percent));
        stat.factor = float(percent) / 100 + 1;
        all_parts += parts;
        all_whole += whole;
    }
    Collect_Circle_NotFull_Gem->fill = float(all_parts) / depth_count;
    Collect_Circle_Full_Gem->fill = float(all_whole) / gem_count;
    Text_Collect_TotalGem->text = progress_of_all(all_parts, depth_count);
}

// Its window tells which of the gem's depths the player has reached.
void CollectionGemInfo::OpenInfoGem() {
    const Collection& book = *Collection::CO;
    const Game_Control& menu = *Game_Control::GC;
    menu.Sound_Click->sound->play();
    // The gem's index in Gems gives its first depth: index 2 leads to 9, and the window tells of 9
    // to 12. The gem must be in that list.
    const int first = int(std::ranges::find(book.Gems, this) - book.Gems.begin()) * parts_of_gem + 1;
    for (int i = 0; i < parts_of_gem; ++i) {
        const bool reached = at(book.collect_gem_height, first + i);
        const Ref<Node> text = at(book.Text_Gem_info_collect, i), mark = at(book.Galka, i);
        text->text = localized("DepthInfoGem", first + i);
        text->colour = reached ? Colour{0, 1, 0} : white;
        mark->material = reached ? "" : menu.Grayscale;
        mark->colour = reached ? book.active_color : book.inactive_color;
    }
}

void DisableGemMaterial::DisableMaterial() { DungeonControl::DC->icon_rewardGem->material = ""; }
