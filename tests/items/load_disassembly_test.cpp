#include "menu/control_panel.h"
#include "one_load.h"

TEST(Disassembly, TheRarestArtefactStandsLast) {
    OneLoad load;
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "10—20—30—40—50—5—10—15—20—60"));
    EXPECT_EQ(Game_Control::Dis_art5, 50);
    EXPECT_EQ(Game_Control::Dis_bonus_art_4, 5);
    EXPECT_EQ(Game_Control::Dis_art6, 60);
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, ""));
    EXPECT_TRUE(load.reads(&LoadData::CheckMarket, "—7"));
    EXPECT_FALSE(load.reads(&LoadData::CheckMarket, "1—2—3"));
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
    for (auto [rarity, upgrade, total] : {Case{3, 3, "+40"}, {3, 9, "+50"}, {3, 20, "+80"}, {9, 9, "+0"}}) {
        artefact.art_rarity = rarity;
        artefact.art_upgrade = upgrade;
        panel_preparations()["Panel_disassembleArt"](*stage.add<Control_Panel>());
        EXPECT_EQ(menu.Text_disassemble_take_total->text, total) << rarity << " +" << upgrade;
    }
}
