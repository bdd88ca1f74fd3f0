/*
 * Wears, takes off and merges special artefacts in the real main scene and checks the bonuses they
 * give the hero. Artefacts are loaded from text, handed to their wearers, and then moved by taps
 * whose requests get answers queued beforehand. The table of bonus growth is shared by the whole
 * program, so the fixture swaps in a plain one whose values can be worked out by hand and restores
 * the real one at the end. Merging also takes time for its animation, so checks stand at chosen
 * moments between runs of the scene.
 */
#include <gtest/gtest.h>

#include "engine/touch.h"
#include "heroes/roster.h"
#include "items/artefact_slot.h"
#include "items/artefacts.h"
#include "items/merge.h"
#include "items/worn_artefacts.h"
#include "main_scene.h"
#include "menu/control_panel.h"
#include "net/send_data.h"

namespace {

// A bonus is worth 8 x type + its number + level / 4.
Merge::Growth plain_growth() {
    Merge::Growth growth;
    for (int type = 1; type <= 6; ++type)
        for (int bonus = 1; bonus <= 6; ++bonus) {
            const auto at_level = [&](int level) { return float(8 * type + bonus) + float(level) / 4; };
            // The table holds two ends, the value at the level that opens the bonus and the one at
            // 40, and levels between lie on the line that joins them. Type 3, bonus 1 at level 10
            // gives 24 + 1 + 2.5 = 27.5. The step of 8 exceeds the six bonuses of a type, so no
            // two bonuses are equal at the same level.
            growth[type - 1][bonus - 1] = {at_level(Merge::opening_levels[bonus - 1]), at_level(40)};
        }
    return growth;
}

// The real main scene with one hero, number 7, whose special artefacts are shown.
struct SpecialArtefacts : testing::Test {
    MainScene main;
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;
    Merge& special = *Merge::MRG;
    // The swap comes before the hero in the order of members, so whatever the hero wears is
    // reckoned with the plain table.
    const Merge::Growth real = std::exchange(Merge::growth(), plain_growth());
    const Ref<Unit> hero = add_to_roster({.id = 7, .type = 12, .hp = 1000, .damage = 100, .defense = 50, .speed = 100});

    SpecialArtefacts() {
        Game_Control::selected_position_setup_army = "Heroes";
        Game_Control::Heroes_Info_tab = 0;
    }
    ~SpecialArtefacts() override { Merge::growth() = real; }

    // An entry reads id, type, level and the number of the wearer, with 0 for nobody. Loading has
    // to come first, since the second call hands out what lies in the bag.
    void load(const std::string& answer) {
        LoadData::LD->GetInventoryArtSpecial(answer);
        special.UnitGetArtefactSpecial();
    }
    void open_panel(Ref<Unit> hero) {
        hero->OpenPanelUnit();
        menu.SwitchInfoHeroes(4);
        main.run(0.3f);
    }
    void tap(Ref<Node> in, const char* button) {
        in->find(button)->tap();
        main.run(0.3f);
    }
    void tap_slot(int type) {
        bag.UnitArtifactsSpecial[type - 1]->node()->tap();
        main.run(0.3f);
    }
    // The answer must be queued before the tap that sends the request. The run is short, so that
    // callers can look at the scene while the animation is still going.
    void merge(const std::optional<std::string>& answer) {
        main.network.queue(answer);
        special.Button_Artefact_StartMerge->tap();
        main.run(0.1f);
    }
    const Form& sent() const { return main.network.sent.back().form; }
};

// A card whose visibility is not the expected one appears as "?", so a single comparison checks
// order, ids and visibility.
std::string ids(const std::vector<Ref<Item>>& cards, bool shown) {
    std::string all;
    for (auto& card : cards) all += card->node()->shown() == shown ? card->Id + " " : "? ";
    return all;
}
std::string ids(const Artefacts& artefacts) {
    std::string all;
    for (auto& artefact : artefacts) all += artefact ? artefact->Id + " " : "- ";
    return all;
}

TEST_F(SpecialArtefacts, AreGivenToTheirWearersAtTheStart) {
    load("A1—1—12—7—A2—2—40—7—A3—1—5—0—A4—3—1—0—");
    EXPECT_EQ(ids(hero->ArtefactsSpecial), "A1 A2 - - - - ");
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArtEquip, false), "A1 A2 ");
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArt, true), "A3 A4 ");
    // A4 fits the empty third place. A3 is not proposed, because its level 5 is below the 12 of
    // A1, which is worn there.
    EXPECT_EQ(ids(hero->PotencialArtefactsSpecial), "- - A4 - - - ");
    EXPECT_TRUE(hero->Red_Point->shown() && menu.Red_Point_Heroes->shown());
    // A1 gives 8 + 1 + 12 / 4 = 12 by its first bonus, and A2 gives 16 + 6 + 40 / 4 = 32 by its
    // sixth.
    EXPECT_EQ(hero->resist_negative, 12);
    EXPECT_EQ(hero->defense_slot_2, 32);
}

TEST_F(SpecialArtefacts, WithoutAPlaceOnTheirWearerStayInTheBag) {
    // The place of type 1 is taken by A1, even though "second" has a higher level; type 9 has no
    // place, and there is no hero 99.
    load("A1—1—12—7—second—1—30—7—no type—9—5—7—nobody's—2—5—99—");
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArtEquip, false), "A1 ");
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArt, true), "second no type nobody's ");
    EXPECT_EQ(hero->resist_negative, 12);
}

TEST_F(SpecialArtefacts, TheBestArePutOnAtOnce) {
    const auto put_on_best = [&] {
        main.network.queue("1");
        tap(menu.Panel_Artefact_powerful_left, "Button_equip_best_special");
        std::string posted;
        // The form has a field for each of the six places, with 0 where nothing is put on.
        for (int place = 0; place < 6; ++place) posted += sent()["ArtIdSpec_" + std::to_string(place)] + " ";
        return posted;
    };
    load("low—1—3—0—first—1—9—0—next—1—9—0—bracer—4—20—0—");
    open_panel(hero);
    // "first" and "next" are equal at level 9, so the one that lies earlier in the bag wins.
    EXPECT_EQ(put_on_best(), "first 0 0 bracer 0 0 ");
    EXPECT_EQ(ids(hero->ArtefactsSpecial), "first - - bracer - - ");
    EXPECT_FALSE(special.Button_ArtefactSpec_EquipAll->takes_touches);

    for (const int type : {1, 4}) {
        tap_slot(type);
        main.network.queue("1");
        tap(menu.Panel_Artefacts_Info, "Button_take_off");
    }
    EXPECT_FALSE(wears_any(hero->ArtefactsSpecial));
    EXPECT_FALSE(special.Button_ArtefactSpec_UnEquipAll->takes_touches || special.Text_all_char->active());
    const Ref<Unit> other = add_to_roster({.id = 8, .type = 12});
    // The loop runs over a copy, because put_on takes the artefact out of the bag's own list.
    for (const auto& artefact : std::vector(bag.All_Inventory_SpecialArt))
        if (artefact->Id == "bracer") put_on(*other, artefact);
    open_panel(hero);
    // The bracer is worn by the other hero now, so it is not taken from him and place 4 stays
    // empty.
    EXPECT_EQ(put_on_best(), "next 0 0 0 0 0 ") << "what was taken off lies behind its equals";
    EXPECT_EQ(ids(other->ArtefactsSpecial), "- - - bracer - - ");
}

TEST_F(SpecialArtefacts, TheirWindowClosesWhateverFingersDo) {
    load("ring—6—1—0—");
    open_panel(hero);
    tap_slot(6);
    Item::SelectedArtefact = bag.All_Inventory_SpecialArt[0];
    main.network.queue("1");
    SendData::SD->start(SendData::SD->EquipArtifact());
    // Two fingers are held down for the whole time in which the answer arrives. No time runs
    // between their release and the checks, so the window cannot close later unnoticed.
    fingers.several = true;
    for (const int finger : {0, 1}) fingers.press(finger, {});
    main.run(0.5f);
    EXPECT_EQ(fingers.count(), 2);
    for (const int finger : {0, 1}) fingers.release(finger);
    EXPECT_EQ(ids(hero->ArtefactsSpecial), "- - - - - ring ");
    EXPECT_FALSE(menu.Panel_Artefacts_Info->shown());
}

TEST_F(SpecialArtefacts, AWornOneIsMergedOnItsWearer) {
    load("worn—3—10—7—copy—3—10—0—");
    open_panel(hero);
    tap_slot(3);
    tap(menu.Panel_Artefacts_Info, "Button_merge");
    const auto lines = [](const Nodes& column) {
        std::string all;
        for (auto& line : column)
            if (line->shown()) all += line->text + " ";
        return all;
    };
    EXPECT_EQ(lines(special.Text_Bonus_Upgrade_before), "27.5% ");
    // Level 11 opens the second bonus: 24 + 1 + 2.75 = 27.75 is joined by 24 + 2 + 2.75 = 28.75.
    EXPECT_EQ(lines(special.Text_Bonus_Upgrade_after), "27.75% 28.75% ");

    merge("N9—3—11");
    EXPECT_EQ(sent()["id_item_1"] + " " + sent()["id_item_2"] + " " + sent()["replace_id"], "worn copy 7");
    EXPECT_TRUE(Control_Panel::is_anim);
    EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    // The answer is in, but the hero keeps the old bonus until the animation has gone far enough
    // to swap the artefact.
    EXPECT_EQ(hero->triple_damage, 27.5f);
    main.run(0.65f);
    EXPECT_EQ(ids(hero->ArtefactsSpecial), "- - N9 - - - ");
    EXPECT_EQ(hero->triple_damage, 27.75f);
    EXPECT_EQ(hero->damage_slayer, 28.75f);
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArtEquip, false), "N9 ");
    EXPECT_TRUE(bag.All_Inventory_SpecialArt.empty());
    main.run(0.5f);
    // Both copies were used up, so there is nothing left to merge with and the button sleeps.
    EXPECT_FALSE(Control_Panel::is_anim || special.Button_Artefact_StartMerge->takes_touches);
    EXPECT_TRUE(special.Text_NeedCopyMerge->shown());

    tap(menu.Panel_Merge_manual, "Close");
    // The info window lies under the merge window and must now tell of the new artefact, not of
    // the one that was merged.
    EXPECT_EQ(bag.Text_RootLevel_equip_Rootinfo->text, "11");
    EXPECT_TRUE(menu.Panel_Artefacts_Info->shown());
}

struct MergeInTheBag : SpecialArtefacts {
    MergeInTheBag() {
        // Only b can join a: "other" is a level lower, and "worn" has the right level but is on
        // the hero. All have type 3.
        load("a—3—39—0—b—3—39—0—other—3—38—0—worn—3—39—7—");
        menu.Panel_Bag->show();
        main.run(0.3f);
        bag.All_Inventory_SpecialArt[0]->node()->tap();
        main.run(0.3f);
        tap(menu.Panel_Info_Bag, "Button_merge_bag");
    }
};

TEST_F(MergeInTheBag, LeavesOneOfTheNextLevel) {
    merge("N9—3—40");
    // With nobody wearing the first artefact, replace_id is 0.
    EXPECT_EQ(sent()["id_item_1"] + " " + sent()["id_item_2"] + " " + sent()["replace_id"], "a b 0");
    main.run(1.2f);
    EXPECT_EQ(ids(bag.All_Inventory_SpecialArt, true), "N9 other ");
    // The result has level 40 and so beats the 39 that the hero wears in that place.
    EXPECT_EQ(ids(hero->PotencialArtefactsSpecial), "- - N9 - - - ");
    // Since 40 is the highest level, the window says so instead of asking for another copy.
    EXPECT_TRUE(special.Text_Merge_Max->shown());
    EXPECT_FALSE(special.Text_NeedCopyMerge->shown() || special.Button_Artefact_StartMerge->takes_touches);
    tap(menu.Panel_Merge_manual, "Close");
    EXPECT_FALSE(menu.Panel_Info_Bag->shown()) << "it tells of an artefact that is gone";
}

TEST_F(MergeInTheBag, HappensOnlyWhenTheServerSaysWhatCameOut) {
    // The last four lack the level, have no number for it, name a type beyond 6 or a level beyond
    // 40. The window is prepared anew before each try.
    for (const std::optional<std::string>& answer :
         {std::optional<std::string>(), {"Error: 009"}, {""}, {"N9—3"}, {"N9—3—many"}, {"N9—7—40"}, {"N9—3—41"}}) {
        special.PrepareMergeItem();
        merge(answer);
        EXPECT_EQ(ids(bag.All_Inventory_SpecialArt, true), "a b other ") << answer.value_or("none");
        EXPECT_FALSE(Control_Panel::is_anim || menu.BlockLoadingPanel->shown()) << answer.value_or("none");
    }
}

TEST_F(SpecialArtefacts, AllTheirBonusesAreListed) {
    const auto list = [&] {
        special.ShowAllInfoSpecial();
        std::string all;
        for (std::size_t line = 0; line < special.Text_full_info_special.size(); ++line)
            if (special.Text_full_info_special[line]->shown())
                all += std::to_string(line) + ":" + special.Text_stat_fullinfo_special[line]->text + " ";
        for (auto& separator : special.Separators) all += separator->shown() ? '|' : '.';
        return all;
    };
    EXPECT_EQ(list(), "....");
    load("shield—2—26—7—");
    EXPECT_EQ(list(), "1:23.5% 10:26.5%/26.5% 15:24.5% 21:25.5% ||..");
    for (int type = 1; type <= 6; ++type) put_on(*hero, add_special_artefact({std::to_string(type), type, 40, 0}));
    const std::string all = list();
    // Six artefacts with six open bonuses each make 36 lines; the new one of type 2 takes the
    // shield's place. The last line is 48 + 6 + 10 = 64.
    EXPECT_EQ(std::ranges::count(all, ':'), 36);
    EXPECT_TRUE(all.ends_with("35:64% ||||")) << all;
    special.CloseAllInfoSpecial();
    EXPECT_FALSE(special.Ramka_stat_special_info->shown());
}

}  // namespace
