#include "server/bundle.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <fstream>
#include <nlohmann/json.hpp>

#include "engine/files.h"
#include "engine/json.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/screen.h"
#include "known_bundle.h"
#include "main_scene.h"

namespace {

struct BundleNames : testing::Test {
    TemporaryFolder folder;
    std::filesystem::path names = folder / "names.txt", file = folder / "bundle";

    void make(const std::string& list) {
        std::ofstream(names) << list;
        practice::write_bundle(file, {}, names);
    }
};

TEST_F(BundleNames, BracesStandForSeveral) {
    make("One\n{,a_}Elf_{1..3}\n");
    Bundle bundle;
    bundle.load(file);
    while (bundle.loading()) {}
    for (auto name : {"One", "Elf_1", "a_Elf_3"}) EXPECT_TRUE(bundle.has(name)) << name;
    EXPECT_FALSE(bundle.has("a_One"));
}

TEST_F(BundleNames, AMistakeIsToldWithFileAndLine) {
    for (std::string wrong :
         {"{,a_Elf", "Elf}", "}Elf{", "Elf_{1..}", "Elf_{3..1}", "Elf_{1..2000000000}", "{a,b}_{"}) {
        try {
            make("One\n" + wrong + "\nTwo");
            ADD_FAILURE() << wrong;
        } catch (const std::runtime_error& mistake) {
            EXPECT_TRUE(std::string(mistake.what()).starts_with(names.string() + ":2: ")) << mistake.what();
        }
    }
}

// A folder with a red painting of one being, as a package would bring it.
struct Paintings : testing::Test {
    TemporaryFolder folder;
    std::string painted;  // a being whose painting keeps its colours

    Paintings() {
        const nlohmann::json table = read_json(game_folder() / "data/server/paintings.json");
        for (auto& [being, look] : table.at("beings").items())
            if (look.get<std::string>().find(' ') == std::string::npos) painted = being;
        paint(folder / "portraits" / (table.at("beings").at(painted).get<std::string>() + ".png"), {255, 0, 0, 255});
    }

    static void paint(const std::filesystem::path& file, SDL_Color colour) {
        std::filesystem::create_directories(file.parent_path());
        const Surface art = make_surface(400, 400);
        SDL_FillRect(art.get(), nullptr, SDL_MapRGBA(art->format, colour.r, colour.g, colour.b, colour.a));
        ASSERT_EQ(IMG_SavePNG(art.get(), file.c_str()), 0);
    }
};

TEST_F(Paintings, ShowTheirBeingsWhileOthersKeepTheirSigns) {
    MainScene main;
    BundleHolder::connect();
    load_known_bundle(folder.path);
    unload_scene(find_scene("Main"));
    Screen screen(false);
    Node* const card = add_scene().add_root("root")->add_child();
    card->resize({100, 100});
    const auto is_red = [&](const std::string& picture) {
        card->picture = Picture(picture);
        advance(0);
        EXPECT_TRUE(screen.save_picture(folder / "shot.png"));
        const Surface shot = decode_picture(*read_file(folder / "shot.png"));
        const SDL_Color middle = row_of(*shot, 360)[640];
        return middle.r > 240 && middle.g < 15 && middle.b < 15;
    };
    EXPECT_TRUE(is_red("a_" + painted));
    EXPECT_TRUE(is_red("b_" + painted));
    EXPECT_FALSE(is_red("Class_1"));
    load_known_bundle();
    EXPECT_FALSE(is_red("c_" + painted));
}

TEST_F(Paintings, ChangeTheBundlesVersion) {
    const auto version = [&](const std::filesystem::path& paintings) {
        return practice::write_bundle(folder / "bundle", paintings);
    };
    const std::string without = version({}), with = version(folder.path);
    EXPECT_EQ(version({}), without);
    EXPECT_EQ(version(folder.path), with);
    EXPECT_NE(with, without);
    EXPECT_EQ(version({}), version(folder / "missing"));
    EXPECT_EQ(practice::write_bundle(folder / "missing" / "bundle"), "");
}

}  // namespace
