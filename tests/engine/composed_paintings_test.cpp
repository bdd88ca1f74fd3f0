/*
 * Checks paintings that are put together from lines of text, each naming a part and its place in
 * hundredths of the whole. The tests replace bundle_picture_bytes, the global source of picture
 * bytes, so that a name yields a red picture, a text of parts, damaged bytes or nothing. The
 * result is read back as pixels: sampled into letters to show the layout, or compared byte for
 * byte with the plain sign that is drawn when a painting can't be used.
 */
#include "engine/composed_paintings.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
#include "engine/stand_ins.h"
#include "engine/temporary_folder.h"

namespace {

// All red, and twice as wide as high.
std::string red_picture() {
    const TemporaryFolder folder;
    const Surface red = make_surface(40, 20);
    SDL_FillRect(red.get(), nullptr, SDL_MapRGBA(red->format, 255, 0, 0, 255));
    IMG_SavePNG(red.get(), (folder.path / "red.png").c_str());
    return *read_file(folder.path / "red.png");
}

// The colours of ten by ten places, row by row: "." is none.
std::string seen(const std::string& parts) {
    bundle_picture_bytes = [&, red = red_picture()](const std::string& name) {
        return name == "painted_portraits_red" ? red : name == "painted_whole" ? parts : "";
    };
    const Surface whole = read_painting("painted_whole")();
    std::string rows;
    for (int y = 5; y < 100; y += 10) {
        for (int x = 5; x < 100; x += 10) {
            // Reads the middle of each tenth, scaled to the real size: x = 25 in a painting 200
            // wide is column 50.
            const SDL_Color c = row_of(*whole, y * whole->h / 100)[x * whole->w / 100];
            rows += c.a == 0 ? '.' : c.r > c.b ? 'r' : 'b';
        }
        rows += '\n';
    }
    return rows;
}

}  // namespace

TEST(ComposedPaintings, PartsAreLaidOverEachOtherTurnedAndInPairs) {
    const std::string row = "..........\n";
    // The part is 40 wide and therefore 20 high, centred on 20,10: columns 0 to 3 of two rows. Its
    // pair mirrors it to columns 6 to 9, and the blue part, laid on later, covers columns 2 to 5.
    EXPECT_EQ(seen("portraits_red at=20,10,40 pair\nportraits_red at=40,10,40 tint=0000ff"),
              "rrbbbbrrrr\nrrbbbbrrrr\n" + row + row + row + row + row + row + row + row);
    EXPECT_EQ(seen("portraits_red at=20,20,40 turn=90"),
              ".rr.......\n.rr.......\n.rr.......\n.rr.......\n" + row + row + row + row + row + row);
}

TEST(ComposedPaintings, WhatLacksAPartShowsTheOthers) {
    EXPECT_EQ(seen("portraits_lost at=50,50,100\nportraits_red at=10,5,20").substr(0, 22), "rr........\n..........\n");
}

TEST(ComposedPaintings, WhoeverHasOnlyDamagedOnesKeepsHisSign) {
    add_being("Rider", {.sign = "♞", .colour = white, .form = 1});
    const auto seen = [](const std::string& picture, const std::string& painting) {
        bundle_picture_bytes = [&](const std::string& name) {
            // The length serves as the part's name, so paintings of different lengths are asked
            // for under different names.
            return name.starts_with("look_")                ? std::to_string(painting.size()) + " at=50,50,50"
                   : name.starts_with("painted_portraits_") ? "damaged"
                   : name.starts_with("painted_")           ? painting
                                                            : "";
        };
        const Painted painted = paint_stand_in(picture, {100, 130}, 1);
        const Surface whole = painted.whole ? painted.whole() : Surface(SDL_DuplicateSurface(painted.surface.get()));
        std::string middle;
        for (int y = 20; y < 80; ++y) middle.append(reinterpret_cast<const char*>(row_of(*whole, y) + 20), 60 * 4);
        return middle;
    };
    const std::string red = red_picture();
    for (auto picture : {"b_Rider", "Axe"}) {
        const std::string sign = seen(picture, "");
        EXPECT_TRUE(seen(picture, red) != sign) << picture;
        for (const std::string& damaged :
             {red.substr(0, red.size() / 2), std::string(99, 'x'), std::string("portraits_lost at=50,50,100")})
            EXPECT_TRUE(seen(picture, damaged) == sign) << picture << " " << damaged.size();
    }
}
