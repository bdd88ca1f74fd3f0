/*
 * Plays drags of hero cards with simulated fingers and checks who stands where afterwards. The
 * fixture seats two heroes by tapping them, drag() carries a card and leaves the finger down so
 * that a test can look at the middle of the movement, and drop() lifts it. heroes() then reads the
 * slots in order and checks on the way that slot and hero agree.
 */
#include "formations/drag_drop_unit.h"

#include <gtest/gtest.h>

#include "engine/touch.h"
#include "formation_stage.h"
#include "menu/control_panel.h"

namespace {

// Three campaign slots in a row; slot 0 and 1 hold heroes.
struct Dragging : testing::Test, FormationStage {
    Unit& left = hero({.type = 1});
    Unit& middle = hero({.type = 2});

    static Vec2 place(int slot) { return {100.f * slot - 100, 0}; }

    Dragging() {
        Node& board = *scene.add_root("Board");
        menu.Slots_Battle.resize(3);
        for (int i = 0; i < 3; ++i) {
            Slot& slot = *menu.Slots_Battle[i];
            slot.node()->set_parent(&board);
            slot.node()->position = place(i);
            slot.root_slot->set_parent(slot.node());
            slot.root_slot->resize({80, 80});
            slot.root_slot->picture = Picture("Card");
            slot.root_slot->add<DragDropUnit>();
            slot.hold({});
        }
        menu.FromMapToSelectUnit();
        // The taps seat left in slot 0 and middle in slot 1. The second that follows lets them
        // arrive, since a slot takes no touches before that.
        left.OpenPanelUnit();
        middle.OpenPanelUnit();
        run(1);
    }
    void TearDown() override {
        // A test may end with a finger still down, so both are lifted and given time to take
        // effect.
        fingers.release(0), fingers.release(1);
        run(0.1f);
    }
    void drag(Vec2 from, Vec2 to) {
        fingers.press(0, from);
        // The stop halfway makes the drag two movements instead of one jump.
        fingers.move(0, (from + to) * 0.5f);
        fingers.move(0, to);
        run(0.05f);
    }
    void drop() {
        fingers.release(0);
        run(0.05f);
    }
    std::vector<Unit*> heroes() {
        std::vector<Unit*> all;
        for (auto& slot : menu.Slots_Battle) {
            Unit* hero = slot->slotUnit.get();
            // The link between slot and hero must hold in both directions, and an empty slot shows
            // no figure and takes no touches.
            EXPECT_TRUE(!hero || hero->SelectedCampaingSlot == slot);
            EXPECT_EQ(slot->Unit_Prefab->shown(), hero != nullptr);
            EXPECT_EQ(slot->root_slot->takes_touches, hero != nullptr);
            all.push_back(hero);
        }
        return all;
    }
    using Heroes = std::vector<Unit*>;
};

TEST_F(Dragging, AHeroMovesToAnEmptySlot) {
    drag(place(0), place(2));
    drop();
    EXPECT_EQ(heroes(), (Heroes{nullptr, &middle, &left}));
}

TEST_F(Dragging, TwoHeroesChangePlaces) {
    // The leader's type is that of left and not of middle, so the connection mark has to travel
    // with left to slot 1.
    menu.Slot_Leader_Map->type = 1;
    menu.CheckConnectLeaderHeroFormation();
    left.Level = 77;
    drag(place(0), place(1));
    // During the drag the card itself is under the finger, while its slot stays in place.
    EXPECT_EQ(menu.Slots_Battle[0]->root_slot->world_position(), Vec3(place(1)));
    drop();
    EXPECT_EQ(heroes(), (Heroes{&middle, &left, nullptr}));
    EXPECT_EQ(menu.Slots_Battle[1]->Text_Level->text, "77");
    EXPECT_TRUE(menu.Slots_Battle[1]->Leader_Connect->shown());
    EXPECT_FALSE(menu.Slots_Battle[0]->Leader_Connect->shown());
    EXPECT_EQ(menu.Slots_Battle[0]->root_slot->world_position(), Vec3(place(0)) + Vec3(0, -0.65f));
}

TEST_F(Dragging, ADragThatWasRefusedOrCancelledChangesNothing) {
    const Heroes before = heroes();
    drag(place(0), {0, 300});
    drop();
    EXPECT_EQ(heroes(), before) << "dropped beside the slots";

    fingers.several = true;
    drag(place(0), place(1));
    fingers.press(1, {0, 300});
    fingers.move(0, place(2));
    run(0.05f);
    // Only x is compared, because a card at rest lies 0.65 off its slot in y.
    EXPECT_EQ(menu.Slots_Battle[0]->root_slot->world_position().x, place(0).x) << "a second finger sends the card home";
    fingers.release(1);
    drop();
    EXPECT_EQ(heroes(), before);

    Control_Panel::is_anim = true;
    drag(place(1), place(0));
    // The flag is gone before the finger is lifted, so the drag must have been refused at its
    // start and not be taken up by the drop.
    Control_Panel::is_anim = false;
    drop();
    EXPECT_EQ(heroes(), before) << "a panel was opening";
}

}  // namespace
