// The artefacts in the collection book. Whole sets strengthen all heroes.
#include "collection/collection_sums.h"
#include "heroes/hero_stat_calculator.h"

namespace {

using C = Collection;

// Where the sums of one rarity go. The entries of sets follow CollectedStat, as count_artefacts()
// picks them by stat.
struct BookRarity {
    Counter pieces, in_sets;
    std::array<Counter, stat_count> sets;
};
constexpr BookRarity rarities[] = {
    {&C::collectedTotalRare1,
     &C::collectedTotalSet1,
     {&C::normal_hp, &C::normal_damage, &C::normal_defense, &C::normal_speed}},
    {&C::collectedTotalRare2, &C::collectedTotalSet2, {&C::rare_hp, &C::rare_damage, &C::rare_defense, &C::rare_speed}},
    {&C::collectedTotalRare3, &C::collectedTotalSet3, {&C::epic_hp, &C::epic_damage, &C::epic_defense, &C::epic_speed}},
    {&C::collectedTotalRare4, &C::collectedTotalSet4, {&C::leg_hp, &C::leg_damage, &C::leg_defense, &C::leg_speed}}};

constexpr int pieces_of_rarity = 2550;

struct BookBonus {
    Shown text;
    float& factor;
};
const BookBonus bonuses[] = {{&C::Text_collect_bonus_hp, HeroStatCalculator::ArtCollection_Mult_HP},
                             {&C::Text_collect_bonus_damage, HeroStatCalculator::ArtCollection_Mult_Damage},
                             {&C::Text_collect_bonus_defense, HeroStatCalculator::ArtCollection_Mult_Defense},
                             {&C::Text_collect_bonus_speed, HeroStatCalculator::ArtCollection_Mult_Speed}};

// Starts from zero, so it can run again after a change. place is 0 to 3, but the array keeps that
// rarity at place + 1.
void count(Collection& book, int place) {
    const BookRarity& rarity = rarities[place];
    int &pieces = book.*rarity.pieces = 0, &in_sets = book.*rarity.in_sets = 0;
    for (Counter sets : rarity.sets) book.*sets = 0;
    for (auto& sets : book.collect_array[place + 1])
        for (int set = 0; set < int(std::size(sets)); ++set) {
            // Type 0 is skipped, which leaves six flags, as many as types_of_artefacts.
            const int held = std::count(sets[set] + 1, std::end(sets[set]), true);
            pieces += held;
            if (held < types_of_artefacts) continue;
            // Counts pieces, not sets, so that both triangles share one divisor: a whole set and
            // four pieces of another give pieces 10 and in_sets 6.
            in_sets += types_of_artefacts;
            // Sets take turns at the stats: 1 raises health, 4 speed, 5 health again. Set 0 raises
            // none, and without the test its index would be -1.
            if (set > 0) ++(book.*rarity.sets[(set - 1) % stat_count]);
        }
    at(book.collection_triangle_NotFull, place)->fill = float(pieces) / pieces_of_rarity;
    at(book.collection_triangle_Full, place)->fill = float(in_sets) / pieces_of_rarity;
    at(book.Text_collected_rare, place)->text = progress(pieces, pieces_of_rarity);
}

}  // namespace

void Collection::count_artefacts() {
    int pieces = 0, in_sets = 0;
    for (int i = 0; i < int(std::size(rarities)); ++i) {
        count(*this, i);
        pieces += this->*rarities[i].pieces;
        in_sets += this->*rarities[i].in_sets;
    }
    constexpr int most = std::size(rarities) * pieces_of_rarity;
    Collect_Circle_NotFull->fill = float(pieces) / most;
    Collect_Circle_Full->fill = float(in_sets) / most;
    Text_Collect_Total->text = progress_of_all(pieces, most);

    for (int stat = hp; stat < stat_count; ++stat) {
        float percent = 0;
        // Two whole health sets of the first rarity and one of the fourth make 2 * 1 + 1 * 2.5 =
        // 4.5 per cent, a factor of 1.045.
        for (int i = 0; i < int(std::size(rarities)); ++i)
            percent += set_bonus[i] * float(this->*rarities[i].sets[stat]);
        // At 0 per cent the text stays as it was, but the factor is still set, to 1.
        if (percent > 0) (this->*bonuses[stat].text)->text = bonus_of_all(stat, percent);
        bonuses[stat].factor = percent / 100 + 1;
    }
    CheckReadyToCollectArt();
}
