// The heroes in the collection book. Each level strengthens the hero's class.
#include "collection/collection_sums.h"
#include "collection/hero_places.h"
#include "heroes/hero_records.h"

namespace {

using C = Collection;

struct Stars {
    Counter normal, gold;
    int most;  // levels of normal heroes, and as many of gold ones
    Shown normal_bar, gold_bar, text;
};
constexpr Stars star_rows[] = {{&C::unit_star1, &C::unit_star_gold_1, 660, &C::collection_triangleUnit_NotFull_1,
                                &C::collection_triangleUnit_Full_1, &C::Text_collected_rareUnit1},
                               {&C::unit_star2, &C::unit_star_gold_2, 850, &C::collection_triangleUnit_NotFull_2,
                                &C::collection_triangleUnit_Full_2, &C::Text_collected_rareUnit2},
                               {&C::unit_star3, &C::unit_star_gold_3, 1040, &C::collection_triangleUnit_NotFull_3,
                                &C::collection_triangleUnit_Full_3, &C::Text_collected_rareUnit3},
                               {&C::unit_star4, &C::unit_star_gold_4, 1390, &C::collection_triangleUnit_NotFull_4,
                                &C::collection_triangleUnit_Full_4, &C::Text_collected_rareUnit4},
                               {&C::unit_star5, &C::unit_star_gold_5, 1390, &C::collection_triangleUnit_NotFull_5,
                                &C::collection_triangleUnit_Full_5, &C::Text_collected_rareUnit5}};

}  // namespace

void show_class_bonuses(const Collection& book) {
    constexpr const char* words[] = {"BonusCollectUnit_Hp", "BonusCollectUnit_Damage", "BonusCollectUnit_Defense",
                                     "BonusCollectUnit_Speed"};
    const ClassPage& page = class_pages[book.SelectedTypeUnit - 1];
    for (int i = 0; i < stat_count; ++i) {
        const float percent = book.*C::class_bonuses[book.SelectedTypeUnit - 1][i];
        at(book.*page.bonus_icons, i)->image_on = percent > 0;
        at(book.*page.bonus_texts, i)->text = percent > 0 ? localized(words[i], percent) : "                -";
    }
}

void Collection::count_heroes() {
    TotalUnitNotGoldCollected = TotalUnitGoldCollected = 0;
    for (auto& stars : star_rows) this->*stars.normal = this->*stars.gold = 0;
    for (auto& bonuses : class_bonuses)
        for (auto bonus : bonuses) this->*bonus = 0;

    for (int hero = 0; hero < hero_count; ++hero) {
        const int normal = collect_array_unit[0][hero], gold = collect_array_unit[1][hero];
        const int stars = star_count(hero % book_grades);
        TotalUnitNotGoldCollected += normal;
        TotalUnitGoldCollected += gold;
        this->*star_rows[stars - 1].normal += normal;
        this->*star_rows[stars - 1].gold += gold;
        const HeroRecord& type = hero_record(hero / book_grades + 1);
        this->*class_bonuses[type.hero_class.number - 1][type.collected] +=
            float(stars * normal) + 1.5f * float(stars * gold);
    }

    int most = 0;
    for (auto& stars : star_rows) {
        const int normal = this->*stars.normal, gold = this->*stars.gold;
        (this->*stars.normal_bar)->fill = float(normal) / float(stars.most);
        (this->*stars.gold_bar)->fill = float(gold) / float(stars.most);
        (this->*stars.text)->text = progress(normal + gold, 2 * stars.most);
        most += stars.most;
    }
    Collect_Circle_NotFull_Unit->fill = float(TotalUnitNotGoldCollected) / float(most);
    Collect_Circle_Full_Unit->fill = float(TotalUnitGoldCollected) / float(most);
    Text_Collect_TotalUnit->text = progress_of_all(TotalUnitNotGoldCollected + TotalUnitGoldCollected, 2 * most);
    show_class_bonuses(*this);
}
