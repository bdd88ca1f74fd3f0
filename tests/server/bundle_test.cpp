/*
 * Checks how bundles are written from a list of names and a folder of paintings, and what the game
 * then shows. BundleNames writes a list, builds a bundle from it and looks at the names, the file
 * or the error. Paintings lays out a folder of red portraits, and its tests compare either pixels
 * on the screen or the version strings that write_bundle returns. Equal versions stand for equal
 * content, so a painting that can't be used must leave the version as it was without paintings.
 */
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
    // Must stay the first member, because the two paths below are built from it in the order of
    // declaration.
    TemporaryFolder folder;
    std::filesystem::path names = folder / "names.txt", file = folder / "bundle";

    // The stream is a temporary, so the list is flushed and closed before write_bundle reads it.
    // What write_bundle throws goes on to the test.
    void make(const std::string& list) {
        std::ofstream(names) << list;
        practice::write_bundle(file, {}, names);
    }
};

TEST_F(BundleNames, BracesStandForSeveral) {
    // The second line stands for 2 x 3 = 6 names, from Elf_1 to a_Elf_3. Its prefix must not
    // spread to the line before, hence the check for a_One.
    make("One\n{,a_}Elf_{1..3}\n");
    Bundle bundle;
    bundle.load(file);
    // Loading goes on after load() has returned, so names are asked for when it has ended.
    while (bundle.loading()) {}
    for (auto name : {"One", "Elf_1", "a_Elf_3"}) EXPECT_TRUE(bundle.has(name)) << name;
    EXPECT_FALSE(bundle.has("a_One"));
}

TEST_F(BundleNames, WhatAKilledProgramHadBegunToWriteIsRemoved) {
    // The leftover has the bundle's own name with a further ending. Writing the bundle next to it
    // has to clear it away.
    const std::filesystem::path begun = folder / "bundle.k3x0qz";
    std::ofstream(begun) << "PK";
    make("One");
    EXPECT_FALSE(std::filesystem::exists(begun));
    EXPECT_TRUE(std::filesystem::exists(file));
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

TEST_F(BundleNames, OnlyAnotherBundleIsWrittenAnew) {
    make("One");
    // The epoch of the file clock, a time that a fresh write would not leave. If it is still there
    // after the second make(), the file wasn't written again.
    const std::filesystem::file_time_type long_ago{};
    last_write_time(file, long_ago);
    make("One");
    EXPECT_EQ(last_write_time(file), long_ago);
    make("One\nTwo");
    EXPECT_NE(last_write_time(file), long_ago);
}

// 400 x 400 red pixels.
constexpr unsigned char red_webp[] = {'R',  'I',  'F',  'F',  0x28, 0x00, 0x00, 0x00, 'W',  'E',  'B',  'P',
                                      'V',  'P',  '8',  'L',  0x1b, 0x00, 0x00, 0x00, 0x2f, 0x8f, 0xc1, 0x63,
                                      0x00, 0x07, 0x10, 0xfd, 0x8f, 0xfe, 0x07, 0x00, 0x14, 0xe9, 0xff, 0x7f,
                                      0x8a, 0xe8, 0x7f, 0xea, 0x7f, 0xff, 0xfb, 0xdf, 0xff, 0x22, 0x02, 0x00};

TEST(WebP, OneThatIsTooLongIsNotUnpacked) {
    constexpr unsigned char row_of_5000[] = {'R',  'I',  'F',  'F',  0x22, 0x00, 0x00, 0x00, 'W',  'E',  'B',
                                             'P',  'V',  'P',  '8',  'L',  0x15, 0x00, 0x00, 0x00, 0x2f, 0x87,
                                             0x13, 0x00, 0x00, 0x07, 0x10, 0xfd, 0x8f, 0xfe, 0x07, 0x80, 0x84,
                                             0xf0, 0x7f, 0xbe, 0x14, 0xd1, 0xff, 0xf4, 0x0d, 0x00};
    // The red picture has 160000 pixels and is accepted, while the row has far fewer and is
    // refused: the length of a side decides, not the area.
    EXPECT_TRUE(decode_picture({std::begin(red_webp), std::end(red_webp)}));
    EXPECT_FALSE(decode_picture({std::begin(row_of_5000), std::end(row_of_5000)}));
}

// A folder with red paintings of two beings, as packages would bring them.
struct Paintings : testing::Test {
    TemporaryFolder folder;
    std::string painted, newer;  // beings whose paintings keep their colours: a PNG file and a WebP file

    Paintings() {
        const nlohmann::json table = read_json(game_folder() / "data/server/paintings.json");
        // Keeps the last two beings whose look has no space in it. Each find moves the former one
        // on: after A, B and C, painted is C and newer is B. The table must hold two of them, or
        // the lookup of an empty name below throws.
        for (auto& [being, look] : table.at("beings").items())
            if (look.get<std::string>().find(' ') == std::string::npos) newer = std::exchange(painted, being);
        const auto file = [&](const std::string& being, const std::string& ending) {
            const auto file = folder / "portraits" / (table.at("beings").at(being).get<std::string>() + ending);
            std::filesystem::create_directories(file.parent_path());
            return file;
        };
        paint(file(painted, ".png"), {255, 0, 0, 255});
        // Written with an explicit size, since the picture contains zero bytes and inserting it as
        // text would stop at the first.
        std::ofstream(file(newer, ".webp")).write(reinterpret_cast<const char*>(red_webp), sizeof red_webp);
    }

    // A function of its own that returns nothing, because ASSERT_EQ leaves by a plain return and
    // can't be used in a constructor.
    static void paint(const std::filesystem::path& file, SDL_Color colour) {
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
    // Shows the picture on the card, lets the scene take it up, saves a shot and reads one pixel
    // that the card covers. The limits of 240 and 15 leave room for small changes of colour from
    // scaling.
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
    EXPECT_TRUE(is_red("b_" + newer));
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
    // A folder that doesn't exist counts as no paintings, whereas a bundle that has nowhere to go
    // gives an empty version.
    EXPECT_EQ(version({}), version(folder / "missing"));
    EXPECT_EQ(practice::write_bundle(folder / "missing" / "bundle"), "");
}

TEST_F(Paintings, ThatCantBeReadLeaveTheSigns) {
    const auto version = [&](const std::filesystem::path& paintings) {
        return practice::write_bundle(folder / "bundle", paintings);
    };
    const std::string signs = version({});
    // The link points to itself, so following it fails with an error instead of finding nothing.
    std::filesystem::create_symlink("loop", folder / "loop");
    EXPECT_EQ(version(folder / "loop"), signs);
    for (auto& [_, painting] : files_by_name(folder / "portraits", ".png")) {
        // A folder takes the painting's name. It is still listed among the files, but reading it
        // fails, and the bundle must come out as if there were no paintings.
        std::filesystem::remove(painting);
        std::filesystem::create_directory(painting);  // it can be opened
    }
    EXPECT_EQ(version(folder.path), signs);
}

}  // namespace
