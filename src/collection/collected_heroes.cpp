// The heroes in the collection book. Each level strengthens the hero's class.
#include "collection/collection_sums.h"
#include "collection/hero_places.h"
#include "heroes/hero_records.h"

namespace {

using C = Collection;

struct Stars {
    Counter normal, gold;
    int most;  // levels of normal heroes, and as many of gold ones
};
constexpr Stars star_rows[] = {{&C::unit_star1, &C::unit_star_gold_1, 660},
                               {&C::unit_star2, &C::unit_star_gold_2, 850},
                               {&C::unit_star3, &C::unit_star_gold_3, 1040},
                               {&C::unit_star4, &C::unit_star_gold_4, 1390},
                               {&C::unit_star5, &C::unit_star_gold_5, 1390}};

}  // namespace

// Reads the sums without changing them, so SelectTypeUnit() can call it for another class without
// a new count. SelectedTypeUnit must be 1 to 6.
void show_class_bonuses(const Collection& book) {
    constexpr const char* words[] = {"BonusCollectUnit_Hp", "BonusCollectUnit_Damage", "BonusCollectUnit_Defense",
                                     "BonusCollectUnit_Speed"};
    for (int i = 0; i < stat_count; ++i) {
        const float percent = book.*C::class_bonuses[book.SelectedTypeUnit - 1][i];
        at(book.icon_collect_unit_class, i)->image_on = percent > 0;
        at(book.text_collect_unit_class, i)->text = percent > 0 ? localized(words[i], percent) : "                -";
    }
}

// Rebuilds the sums from collect_array_unit. They grow by addition, so they are cleared first, or
// a second call would double them.
void Collection::count_heroes() {
    TotalUnitNotGoldCollected = TotalUnitGoldCollected = 0;
    for (auto& stars : star_rows) this->*stars.normal = this->*stars.gold = 0;
    for (auto& bonuses : class_bonuses)
        for (auto bonus : bonuses) this->*bonus = 0;

    for (int hero = 0; hero < hero_count; ++hero) {
        const int normal = collect_array_unit[0][hero], gold = collect_array_unit[1][hero];
        // A place is 12 * (type - 1) + grade, so place 25 is grade 1 of type 3. The remainder
        // gives the grade here, the quotient the type below.
        const int stars = star_count(hero % book_grades);
        TotalUnitNotGoldCollected += normal;
        TotalUnitGoldCollected += gold;
        this->*star_rows[stars - 1].normal += normal;
        this->*star_rows[stars - 1].gold += gold;
        const HeroRecord& type = hero_record(hero / book_grades + 1);
        // The hero's type decides which stat gains. A normal level gives as many per cent as the
        // hero has stars, a gold one half as much again: three stars with four normal levels and
        // two gold ones give 12 + 9 = 21.
        this->*class_bonuses[type.hero_class.number - 1][type.collected] +=
            float(stars * normal) + 1.5f * float(stars * gold);
    }

    int most = 0;
    for (int i = 0; const Stars& stars : star_rows) {
        const int normal = this->*stars.normal, gold = this->*stars.gold;
        at(collection_triangleUnit_NotFull, i)->fill = float(normal) / float(stars.most);
        at(collection_triangleUnit_Full, i)->fill = float(gold) / float(stars.most);
        // i moves on in its last use, after both triangles. The text puts normal and gold
        // together, so its divisor is doubled: 1320 for one star.
        at(Text_collected_rareUnit, i++)->text = progress(normal + gold, 2 * stars.most);
        most += stars.most;
    }
    Collect_Circle_NotFull_Unit->fill = float(TotalUnitNotGoldCollected) / float(most);
    Collect_Circle_Full_Unit->fill = float(TotalUnitGoldCollected) / float(most);
    Text_Collect_TotalUnit->text = progress_of_all(TotalUnitNotGoldCollected + TotalUnitGoldCollected, 2 * most);
    show_class_bonuses(*this);
}
