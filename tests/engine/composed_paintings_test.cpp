#include "engine/composed_paintings.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include "engine/files.h"
#include "engine/picture_files.h"
#include "engine/pixels.h"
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
    EXPECT_EQ(seen("portraits_red at=20,10,40 pair\nportraits_red at=40,10,40 tint=0000ff"),
              "rrbbbbrrrr\nrrbbbbrrrr\n" + row + row + row + row + row + row + row + row);
    EXPECT_EQ(seen("portraits_red at=20,20,40 turn=90"),
              ".rr.......\n.rr.......\n.rr.......\n.rr.......\n" + row + row + row + row + row + row);
}

TEST(ComposedPaintings, WhatLacksAPartShowsTheOthers) {
    EXPECT_EQ(seen("portraits_lost at=50,50,100\nportraits_red at=10,5,20").substr(0, 22), "rr........\n..........\n");
}
