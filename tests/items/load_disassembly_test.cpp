/*
 * Follows the taking apart of one artefact from the prices the server sends, through the total the
 * panel promises, to the ingots that arrive. The prices are static fields of Game_Control, which
 * CheckMarket fills and the panel's preparation reads. The request works on
 * SelectedArtDisassemble, so that must be set first.
 */
#include "collection/collection.h"
#include "menu/control_panel.h"
#include "one_load.h"

TEST(Disassembly, TheRarestArtefactStandsLast) {
    OneLoad load;
    // Dis_art6 comes from the tenth and last place; the sixth already belongs to Dis_bonus_art_4.
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "10—20—30—40—50—5—10—15—20—60"));
    EXPECT_EQ(Game_Control::Dis_art5, 50);
    EXPECT_EQ(Game_Control::Dis_bonus_art_4, 5);
    EXPECT_EQ(Game_Control::Dis_art6, 60);
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, ""));
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "—7"));
    EXPECT_FALSE(load.reads(&LoadData::CheckMarket, "1—2—3"));
    // The first list's value is still there, so neither the accepted answers without prices nor
    // the refused short one overwrote it.
    EXPECT_EQ(Game_Control::Dis_art1, 10);
}

TEST(Disassembly, ReturnsMoreForUpgradedArtefacts) {
    Stage stage;
    Game_Control& menu = *Game_Control::GC;
    Item& artefact = *stage.add<Item>();
    menu.SelectedArtDisassemble = &artefact;
    Game_Control::Dis_art3 = 40;
    Game_Control::Dis_bonus_art_8 = 25;
    Game_Control::Dis_bonus_art_16 = 100;
    struct Case {
        int rarity, upgrade;
        const char* total;
    };
    // Rarity 3 is worth 40: +3 earns no bonus, +9 adds 25% for 50, and +20 adds 100% for 80. An
    // unknown rarity gives 0.
    for (auto [rarity, upgrade, total] : {Case{3, 3, "+40"}, {3, 9, "+50"}, {3, 20, "+80"}, {9, 9, "+0"}}) {
        artefact.art_rarity = rarity;
        artefact.art_upgrade = upgrade;
        panel_preparations()["Panel_disassembleArt"](*stage.add<Control_Panel>());
        EXPECT_EQ(menu.Text_disassemble_take_total->text, total) << rarity << " +" << upgrade;
    }
}

TEST(Disassembly, GivesWhatTheServerSays) {
    Stage stage;
    stage.add<Collection>();
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;
    menu.reward_slot = stage.several<Win_Battle_Reward>(15);
    menu.SelectedArtDisassemble = {};
    SendData::SD->M_DisassembleArt();
    EXPECT_TRUE(stage.network.sent.empty());

    const Ref<Item> artefact = stage.add<Item>();
    artefact->Id = "a&b";
    bag.All_Inventory_Art = {artefact};
    menu.SelectedArtDisassemble = artefact;
    for (std::optional<std::string> answer : {std::optional<std::string>(), {"Error: 009"}, {"fine"}, {"-5"}, {"75"}}) {
        // These two checks judge the answer of the previous round, so they prove that the four bad
        // answers took and gave nothing.
        EXPECT_EQ(bag.All_Inventory_Art.size(), 1u);
        EXPECT_EQ(bag.Ingot, 0);
        stage.network.queue(answer);
        SendData::SD->M_DisassembleArt();
        stage.run(0.15f);
        EXPECT_TRUE(menu.BlockLoadingPanel->shown());
        stage.run(0.2f);
        EXPECT_EQ(menu.Button_acceptDisassemble->colour, white);
    }
    EXPECT_EQ(stage.network.sent[0].form["IdArtifact"], "a&b");
    // The Ref held here does not keep the artefact alive; it reads as empty once the artefact is
    // gone.
    EXPECT_FALSE(artefact);
    EXPECT_TRUE(bag.All_Inventory_Art.empty());
    EXPECT_EQ(bag.Ingot, 75);
    EXPECT_EQ(menu.reward_slot[14]->Text_count_reward->text, "75");
    EXPECT_FALSE(menu.reward_slot[13]->node()->shown() || menu.Panel_Info_Bag->shown());
}
