/*
 * Writes small XML files into a temporary folder, reads and checks them, and looks at the nodes
 * and components that come of them. Shop and Card are the components which the files name in their
 * attributes, fills and taps. Files have to be read before a scene is loaded or a piece added, and
 * after load_scene a frame is advanced before the tests look at the scene.
 */
#include "engine/scene_files.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/engine.h"
#include "engine/ground.h"
#include "engine/map_camera.h"
#include "engine/temporary_folder.h"

namespace {

struct Counter {
    SCENE_NODES(Title, Till)
};
struct Shelves {
    SCENE_NODES(Board)
    SCENE_MEMBERS(std::vector<Ref<Node>>, Icons)
};

struct Shop : Component, Features<Counter, Shelves> {
    int price = 0;
    std::string bought;

    // A file gives only the count, as in Shop.Buy(3); the tapped node is passed as the last
    // argument.
    void Buy(int count, Ref<Node> from) { bought = std::to_string(count) + " " + from->name; }
    void Choose(float value) { bought = std::to_string(int(value)); }
};
// Files reach members and operations by these names; one that isn't known is told as a mistake.
COMPONENTS(Shop)
MEMBERS(Shop, price)
OPERATIONS(Shop, Buy, Choose)

struct Card : Component {
    Ref<Node> icon;
    int taps = 0;
    void Tap() { ++taps; }
};
MEMBERS(Card, icon)
OPERATIONS(Card, Tap)

struct SceneFilesTest : testing::Test {
    TemporaryFolder folder;

    // The stream lives for this one statement, so the file is closed and complete before anything
    // reads it.
    void write(const std::string& name, const std::string& text) { std::ofstream(folder / name) << text; }

    // Reads and checks all files of the folder and gives the first mistake's text. The good cases
    // call it too, since it is what reads their files.
    std::string mistake() {
        try {
            read_scene_files(folder.path);
            check_scene_files();
        } catch (const SceneMistake& mistake) { return mistake.what(); }
        return "none";
    }
};

TEST_F(SceneFilesTest, ASceneFillsMembersAndBindsTaps) {
    // The image fills two places: the icon of its own Card, and the list of the Shop in whose
    // scene the piece is used.
    write("pieces.xml", R"xml(<pieces>
        <button name="Card" tap="Card.Tap"><Card/><image name="icon" fills="Card.icon Shop.Icons"/></button>
    </pieces>)xml");
    write("shop.xml", R"xml(<scene name="Shop">
        <node name="root"><Shop price="12"/>
            <text name="Title" text="Welcome" fills="Shop.Title"/>
            <use piece="Card"/>
            <use piece="Card" name="Second"/>
            <use piece="Card" name="Sold" tap="Shop.Buy(2)"/>
            <button name="Buy" tap="Shop.Buy(3)" fills="Shop.Board"/>
            <slider name="Count" maximum="9" change="Shop.Choose"/>
        </node>
    </scene>)xml");
    ASSERT_EQ(mistake(), "none");
    load_scene("Shop");
    advance(0.1f);

    auto* shop = find_component<Shop>();
    ASSERT_TRUE(shop);
    EXPECT_EQ(find_scene("Shop")->first_root(), shop->node());
    EXPECT_EQ(shop->price, 12);
    EXPECT_EQ(shop->Title->text, "Welcome");
    EXPECT_EQ(shop->Board->name, "Buy");
    // One icon from each of the three uses of the piece.
    EXPECT_EQ(shop->Icons.size(), 3u);
    shop->node()->find("Buy")->tap();
    EXPECT_EQ(shop->bought, "3 Buy");
    shop->node()->find("Count")->slider->set(4);
    EXPECT_EQ(shop->bought, "4");
    // A tap named in the piece goes to the Card of the same copy, so the first card counts
    // nothing.
    shop->node()->find("Second")->tap();
    EXPECT_EQ(shop->node()->find("Second")->get<Card>()->taps, 1);
    EXPECT_EQ(shop->node()->find("Card")->get<Card>()->taps, 0);
    shop->node()->find("Sold")->tap();
    EXPECT_EQ(shop->bought, "2 Sold");
    EXPECT_EQ(shop->node()->find("Sold")->get<Card>()->taps, 0) << "the use's own tap takes the place of the piece's";

    Node* added = add_piece("Card", shop->node());
    // A piece added while the game runs binds its fills within the new copy.
    EXPECT_EQ(added->get<Card>()->icon, added->find("icon"));
    EXPECT_FALSE(add_piece("Unknown", shop->node()));
}

TEST_F(SceneFilesTest, AUsedPieceTakesTextsAndComponentValuesAndNamesNodesAroundIt) {
    // The use gives its text and text size to the piece's text node. The Shop inside it changes
    // the price of the Shop which the piece has already, and adds no second one.
    write("shop.xml", R"xml(<scene name="Shop">
        <text name="Sign"/>
        <use piece="Stall" name="First" text="Apples" text-size="30"><Shop price="5"/></use>
        <use piece="Stall" name="Second" text="Pears"/>
    </scene>)xml");
    // Box is found within the piece, while Sign is a node of the scene around it.
    write("pieces.xml", R"xml(<pieces>
        <node name="Stall"><Shop price="3" Till="Box" Title="Sign"/><text name="Text"/><image name="Box"/></node>
    </pieces>)xml");
    ASSERT_EQ(mistake(), "none");
    load_scene("Shop");
    advance(0.1f);

    auto& roots = find_scene("Shop")->roots;
    // Root 0 is the sign, so the stalls are roots 1 and 2.
    for (int i : {1, 2}) {
        auto* shop = roots[i]->get<Shop>();
        EXPECT_EQ(roots[i]->components().size(), 1u);
        EXPECT_EQ(shop->price, i == 1 ? 5 : 3);
        EXPECT_EQ(shop->Till, roots[i]->find("Box"));
        EXPECT_EQ(shop->Title, roots[0]);
        EXPECT_EQ(roots[i]->find("Text")->text, i == 1 ? "Apples" : "Pears");
        // 24 is the size of a text for which none is given.
        EXPECT_EQ(roots[i]->find("Text")->text_size, i == 1 ? 30 : 24);
    }
}

TEST_F(SceneFilesTest, APieceIsUsedSeveralTimesAndGivenWhatItLeavesOpen) {
    // With a count, {} stands for the number of the copy, from 1; with the attribute "with", it
    // stands for that text in each copy.
    write("shop.xml", R"xml(<scene name="Shop">
        <node name="Street">
            <use piece="Stall" count="3" name="Stall_{}"/>
            <use piece="Stall" count="2" with="Till"/>
        </node>
    </scene>)xml");
    // What is given is handed on inwards: the second stall gets "2", passes "No. 2" to its sign,
    // and the sign writes "No. 2!".
    write("pieces.xml", R"xml(<pieces>
        <node name="Stall"><Shop/><use piece="Sign" with="No. {}"/><image name="Box_{}"/></node>
        <text name="Sign" text="{}!"/>
    </pieces>)xml");
    ASSERT_EQ(mistake(), "none");
    load_scene("Shop");
    advance(0.1f);

    const Node& street = *find_scene("Shop")->first_root();
    ASSERT_EQ(street.children().size(), 5u);
    const std::pair<const char*, const char*> given[] = {
        {"Stall_1", "1"}, {"Stall_2", "2"}, {"Stall_3", "3"}, {"Stall", "Till"}, {"Stall", "Till"}};
    for (int i = 0; auto& [name, text] : given) {
        EXPECT_EQ(street.child(i)->name, name);
        EXPECT_EQ(street.child(i)->find("Sign")->text, std::string("No. ") + text + "!");
        EXPECT_TRUE(street.child(i)->find(std::string("Box_") + text));
        ++i;
    }
}

TEST_F(SceneFilesTest, PiecesThatStandAloneKnowNothingOfEachOther) {
    write("pieces.xml", R"xml(<pieces>
        <node name="Stall"><Shop/></node>
        <image name="Wares" fills="Shop.Icons"/>
        <node name="Wares_shop"><Shop Till="Wares"/></node>
    </pieces>)xml");
    ASSERT_EQ(mistake(), "none");
    Node* root = add_scene().add_root();
    EXPECT_TRUE(add_piece("Stall", root)->get<Shop>()->Icons.empty());
    // In a scene a missing node is a mistake; a piece by itself just leaves the member empty.
    EXPECT_FALSE(add_piece("Wares_shop", root)->get<Shop>()->Till);
}

TEST_F(SceneFilesTest, MistakesAreToldWithTheirPlace) {
    // The arguments of Shop.Buy count the tapped node too: it takes 2, though a file writes one.
    const std::pair<const char*, const char*> cases[] = {
        {"<node nme=\"x\"/>", "there is no attribute nme"},
        {"<nod/>", "there is no element nod"},
        {"<node><Shop prize=\"1\"/></node>", "Shop has no value prize"},
        {"<node><Shop price=\"cheap\"/></node>", "price can't be \"cheap\""},
        {"<node><Shop on=\"maybe\"/></node>", "on can't be \"maybe\""},
        {"<node><Shop Till=\"Drawer\"/></node>", "there is no node Drawer"},
        {"<node><Shop/><text fills=\"Shop.Title\"/><text fills=\"Shop.Title\"/></node>", "Shop.Title is filled twice"},
        {"<button tap=\"Shop.Sell\"/>", "Shop has no operation Sell"},
        {"<button tap=\"Shop.Buy(1, 2, 3)\"/>", "Shop.Buy takes 2 arguments"},
        {"<text fills=\"Shop.Title\"/>", "no Shop in this scene"},
        {"<use piece=\"Nothing\"/>", "there is no piece Nothing"},
        {"<text text=\"{}\"/>", "nothing is given for {}"},
    };
    for (auto& [element, expected] : cases) {
        write("wrong.xml", std::string("<scene name=\"Wrong\">\n") + element + "</scene>");
        EXPECT_EQ(mistake(), (folder / "wrong.xml").string() + ":2: " + expected);
    }
}

TEST_F(SceneFilesTest, ASceneBeginsAsItsFileSaysEachTime) {
    write("hall.xml", R"(<scene name="Hall"><text name="Sign" text="Welcome"/></scene>)");
    ASSERT_EQ(mistake(), "none");
    for (int visit = 1; visit <= 3; ++visit) {
        load_scene("Hall");
        advance(0);
        Node& sign = *find_scene("Hall")->first_root();
        EXPECT_TRUE(sign.active()) << visit;
        // Reads the text and spoils it in one go, so the next visit shows whether loading restores
        // it.
        EXPECT_EQ(std::exchange(sign.text, "Closed"), "Welcome") << visit;
    }
}

TEST_F(SceneFilesTest, AGroundHasLayersAndACameraOverIt) {
    write("cave.xml", R"xml(<scene name="Cave">
        <ground name="Map" cell="1 0.5" isometric="yes" picture="Rock"><floor name="Floor"/><walls name="Walls"/><fog name="Fog"/></ground>
        <node name="Camera" half-height="7.5"><MapCamera Map="Map"/></node>
    </scene>)xml");
    read_scene_files(folder.path);
    load_scene("Cave");
    advance(0);
    const Scene& cave = *find_scene("Cave");
    const Node& map = *cave.roots[0];
    // Cells are 1 wide and 0.5 high: x is (2 - 0) * 0.5, and y is (2 + 0) * 0.25 plus 0.25 to the
    // cell's middle.
    EXPECT_EQ(map.ground->middle({2, 0}), Vec2(1, 0.75f));
    const Tiles::Kind kinds[] = {Tiles::lie, Tiles::stand, Tiles::cover};
    for (int i = 0; i < 3; ++i) EXPECT_EQ(map.child(i)->tiles->kind, kinds[i]);
    // A half height of 7.5 shows 15 units on 720 pixels, 48 for each.
    EXPECT_EQ(cave.roots[1]->get<MapCamera>()->scale(), 48);
}

}  // namespace
