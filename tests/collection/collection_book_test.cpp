/*
 * Checks the collection book inside a whole main scene: which red points the bag raises, how an
 * artefact is handed to the server and leaves the bag, and how tabs, gems, glows and languages
 * show. The tests fill the book's arrays and the bag by hand, call the book's own methods and then
 * read the nodes it drew. Book, bag and menu are reached through static pointers, so the scene
 * must be built before the references to them. Some changes come only after a while, which
 * main.run lets pass.
 */
#include <gtest/gtest.h>

#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "engine/touch.h"
#include "formations/formations.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/unit.h"
#include "items/artefacts.h"
#include "main_scene.h"
#include "net/send_data.h"
#include "settings/language.h"

namespace {

// The book in the real main scene, with what the bag holds.
struct CollectionBook : testing::Test {
    MainScene main;
    Collection& book = *Collection::CO;
    std::vector<Ref<Item>>& bag = Inventory::Inv->All_Inventory_Art;

    // Places run set by set with six types each, both counted from 1: set 25, type 6 is 24 * 6 + 5
    // = 149.
    Item& place(int set, int type) { return *book.Artifacts.at((set - 1) * 6 + type - 1); }

    // Gives one digit per point, in order, so that a single comparison tells which of them are
    // lit.
    static std::string shown(const Nodes& points) {
        std::string marks;
        for (auto& point : points) marks += point->shown() ? '1' : '0';
        return marks;
    }
};

TEST_F(CollectionBook, MarksWhatTheBagHoldsForTheBook) {
    // The indices are rarity, upgrade, set and type, so the first artefact of the loop is already
    // in the book. The other two lie outside it, since rarities end at 4 and upgrades at 16.
    book.collect_array[2][0][1][1] = true;
    for (const Artefact& useless : {Artefact{.id = "in the book", .set = 1, .type = 1, .rarity = 2},
                                    {.id = "too rare", .set = 1, .type = 1, .rarity = 5},
                                    {.id = "too high", .set = 1, .type = 1, .rarity = 1, .upgrade = 17}})
        add_artefact(useless);
    book.count_artefacts();
    EXPECT_EQ(shown(book.Red_Points_to_artefacts), "00");
    EXPECT_EQ(shown(book.Red_Point_Collection_rare), "0000");

    // Both fit the same free place, which must keep the later one.
    for (auto id : {"first", "last"}) add_artefact({.id = id, .set = 25, .type = 6, .rarity = 3, .upgrade = 2});
    book.CheckReadyToCollectArt();
    EXPECT_EQ(shown(book.Red_Points_to_artefacts), "11");
    EXPECT_EQ(shown(book.Red_Point_Collection_rare), "0010");
    EXPECT_EQ(shown(book.Red_Point_Collection_Enchant), std::string(17, '0'));

    // The upgrades show nothing before rarity 3 is chosen; then the digit at index 2 lights for
    // upgrade 2.
    book.SelectRare(3, book.Selected_Collection_Rare->parent());
    EXPECT_EQ(shown(book.Red_Point_Collection_Enchant).find('1'), 2u);
    EXPECT_FALSE(place(25, 6).Galka->shown());
    book.SelectEnchant(2, book.Selected_Collection_Enchant->parent());
    EXPECT_TRUE(place(25, 6).Galka->shown());
    EXPECT_EQ(place(25, 6).Id, "last");
    EXPECT_EQ(place(25, 6).Text_Count->text, "+2");
    EXPECT_LT(place(25, 6).CV->opacity, 1);
}

struct SixthArtefact : CollectionBook {
    Game_Control& menu = *Game_Control::GC;
    std::optional<std::string> answer = "1";
    std::vector<std::string> asked;
    bool in_bag_while_saving = false;

    SixthArtefact() {
        // Five of the six types of set 7 are there at rarity 3, and the bag gets the missing type
        // 3. A single gift thus completes the set.
        for (int type : {1, 2, 4, 5, 6}) book.collect_array[3][0][7][type] = true;
        add_artefact({.id = "sixth", .set = 7, .type = 3, .rarity = 3});
        book.SelectRare(3, book.Selected_Collection_Rare->parent());
        book.count_artefacts();
        menu.Slots_Defense_Arena[0]->slotUnit = copy(menu.Unit_Prefab, menu.Unit_Prefab->parent())->get<Unit>();
        main.network.reply = [this](auto&, const Form& form) {
            asked.push_back(form["MethodType"]);
            // Notes whether the bag still held the artefact when the defenders were saved, because
            // it may be emptied only after that.
            if (asked.back() == "m_SaveArenaDefenders") in_bag_while_saving = !bag.empty();
            return asked.back() == "m_addCollection" ? answer : "—5";
        };
    }
    // The fingers are global and outlive the fixture, so a press left here would reach the next
    // test.
    ~SixthArtefact() { fingers.release(0), fingers.release(1); }

    void give() {
        place(7, 3).OpenCollectionAdd();
        main.run(0.3f);
        SendData::SD->M_AddCollection();
        fingers.press(0, {}), fingers.press(1, {});  // an answer doesn't mind them
        main.run(1.5f);
        EXPECT_FALSE(menu.BlockLoadingPanel->shown());
    }
};

TEST_F(SixthArtefact, MakesTheSetWholeAndStrengthensAllHeroes) {
    give();
    EXPECT_EQ(main.network.sent[0].form["IdArtifact"], "sixth");
    EXPECT_EQ(asked[1], "m_SaveArenaDefenders");
    EXPECT_TRUE(in_bag_while_saving && bag.empty());
    EXPECT_EQ(book.collectedTotalRare3, 6);
    EXPECT_EQ(book.collectedTotalSet3, 6);
    // One whole set of rarity 3 brings 2% of defence. The bonus lines count sets from 0, so set 7
    // has index 6.
    EXPECT_FLOAT_EQ(HeroStatCalculator::ArtCollection_Mult_Defense, 1.02f);
    EXPECT_EQ(book.Text_Collect_BonusSet[6]->colour, book.active_color);
    EXPECT_EQ(book.Text_Collect_BonusSet[5]->colour, book.inactive_color);
    EXPECT_FALSE(place(7, 3).Galka->shown());
    EXPECT_FALSE(book.Button_CloseAddCollection->shown());
}

TEST_F(SixthArtefact, StaysInTheBagWhenTheServerDoesntTakeIt) {
    // No answer and an error text must end alike: one request, no saving of defenders, nothing
    // counted. The artefact stays in the bag, which the second round relies on.
    for (const auto& refusal : {std::optional<std::string>(), std::optional<std::string>("Error: 009")}) {
        answer = refusal;
        give();
        fingers.release(0), fingers.release(1);
        EXPECT_EQ(asked, std::vector<std::string>{"m_addCollection"});
        EXPECT_EQ(bag.size(), 1u);
        EXPECT_EQ(book.collectedTotalRare3, 5);
        EXPECT_TRUE(place(7, 3).Galka->shown());
        EXPECT_TRUE(book.Button_CloseAddCollection->shown()) << "another tap may do it";
        asked.clear();
    }
}

TEST_F(CollectionBook, TheBookOpensWithTheTabThatWasLeft) {
    // Two digits tell which scrolls are shown, then come the tabs whose canvas is on. Opening
    // hides the current tab's scroll and shows it a moment later, while the other keeps its state,
    // hence "10 gems" on reopening.
    const auto pages = [&] {
        return shown({book.Scroll_Collection, book.Scroll_CollectionGem}) +
               (book.Canvas_Collection->canvas_on ? " artefacts" : "") +
               (book.Canvas_CollectionGem->canvas_on ? " gems" : "");
    };
    book.OpenPanel();
    EXPECT_EQ(pages(), "00 artefacts");
    main.run(0.2f);
    EXPECT_EQ(pages(), "10 artefacts");
    book.SwitchTab(3, book.Selected_Collection_Tab->parent());
    EXPECT_EQ(pages(), "11 gems");
    book.OpenPanel();
    EXPECT_EQ(pages(), "10 gems");
    main.run(0.2f);
    EXPECT_EQ(pages(), "11 gems");
}

TEST_F(CollectionBook, LeavingItEndsTheFirstGlow) {
    const Ref<Node> artefact = book.collection_effect[3], hero = book.collection_effectUnit[0];
    artefact->play(), hero->play();
    // Both glows play, but this call ends only the artefact's and makes it transparent.
    book.CheckAnim();
    EXPECT_TRUE(!artefact->playing() && artefact->opacity == 0);
    EXPECT_TRUE(hero->playing());
}

TEST_F(CollectionBook, GemsTellWhichDepthsWereReached) {
    book.collect_gem_height[125] = book.collect_gem_height[127] = true;
    book.count_gems();
    // A gem covers four depths, so index 31 begins at 31 * 4 + 1 = 125. The "!" marks text that
    // isn't white, here the two reached depths.
    book.Gems.at(31)->OpenInfoGem();
    std::string depths;
    for (auto& text : book.Text_Gem_info_collect) depths += text->text + (text->colour == white ? "; " : "!; ");
    EXPECT_EQ(depths, "Depth 125!; Depth 126; Depth 127!; Depth 128; ");
    EXPECT_EQ(book.Galka[1]->material, "Grayscale");
    EXPECT_EQ(book.Galka[2]->material, "");
}

TEST_F(CollectionBook, ANewGemTakesOnItsColours) {
    const Ref<Node> gem = DungeonControl::DC->icon_rewardGem;
    DungeonControl::DC->VisualGetRewardGem();
    main.run(0.3f);
    EXPECT_EQ(gem->material, "Grayscale");
    main.run(0.7f);
    EXPECT_EQ(gem->material, "");
}

TEST_F(CollectionBook, AnotherLanguageTellsTheSumsAnew) {
    const Nodes sums = {book.Text_Collect_Total, book.Text_Collect_TotalUnit, book.Text_Collect_TotalGem,
                        book.Text_Collect_BonusSet[0]};
    // A marker text: once it is gone the sum was written again, whatever the new words are.
    for (auto& sum : sums) sum->text = "in the old one";
    Language::Lang->Lang_Eng();
    for (auto& sum : sums) EXPECT_NE(sum->text, "in the old one");
}

}  // namespace
