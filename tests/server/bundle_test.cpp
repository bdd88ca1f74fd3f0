#include "server/bundle.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/bundle.h"
#include "engine/temporary_folder.h"

namespace {

struct BundleNames : testing::Test {
    TemporaryFolder folder;
    std::filesystem::path names = folder / "names.txt", file = folder / "bundle";

    void make(const std::string& list) {
        std::ofstream(names) << list;
        std::ofstream(file) << practice::make_bundle(names);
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

}  // namespace
