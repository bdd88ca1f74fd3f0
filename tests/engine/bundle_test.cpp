/*
 * Packs a small zip file, loads it as a bundle and checks which items it gives. Loading goes on
 * after load() returns, so the helper waits for it to end before a test looks inside. Damaged or
 * missing files must end in an empty bundle with an error text.
 */
#include "engine/bundle.h"

#include <zip.h>

#include <cstring>
#include <thread>

#include "engine/files.h"
#include "engine/temporary_folder.h"

namespace {

const std::string fox(5000, 'f');

struct BundleFile : testing::Test {
    BundleFile() {
        zip_t* zip = zip_open(file.c_str(), ZIP_CREATE, nullptr);
        zip_dir_add(zip, "pictures", 0);
        // With 0 as the last argument of zip_source_buffer the data isn't copied, so it must live
        // until zip_close writes it.
        zip_file_add(zip, "pictures/a_fox.png", zip_source_buffer(zip, fox.data(), fox.size(), 0), 0);
        zip_file_add(zip, "Lab_1.v2.ogg", zip_source_buffer(zip, "music", 5, 0), 0);
        zip_close(zip);
    }

    Bundle load() const {
        Bundle bundle;
        bundle.load(file);
        while (bundle.loading()) std::this_thread::yield();
        return bundle;
    }

    TemporaryFolder folder;
    // Declared after the folder, which it needs when it is initialised.
    std::filesystem::path file = folder / "bundle_0437";
};

}  // namespace

TEST_F(BundleFile, GivesItsItemsByExactName) {
    Bundle bundle = load();
    ASSERT_TRUE(bundle) << bundle.error();
    EXPECT_EQ(bundle.bytes("a_fox"), fox);
    EXPECT_EQ(bundle.bytes("Lab_1.v2"), "music");
    // An item is known by its file name without folder and last ending, in exact case, so
    // "Lab_1.v2.ogg" keeps its first dot.
    for (auto missing : {"A_fox", "a_fox.png", "pictures/a_fox", "pictures", "../bundle_0437", "", "a_"}) {
        EXPECT_FALSE(bundle.has(missing)) << missing;
        EXPECT_EQ(bundle.bytes(missing), std::nullopt) << missing;
    }
    bundle.unload();
    EXPECT_FALSE(bundle);
    EXPECT_EQ(bundle.bytes("a_fox"), std::nullopt);
}

TEST_F(BundleFile, ThatIsCutShortOrMissingGivesNoneAndSaysWhy) {
    auto size = std::filesystem::file_size(file);
    // From longest to shortest, since the same file is cut further each time.
    for (auto left : {size - 1, size / 2, std::uintmax_t(4), std::uintmax_t(0)}) {
        std::filesystem::resize_file(file, left);
        Bundle bundle = load();
        EXPECT_FALSE(bundle) << left;
        EXPECT_NE(bundle.error(), "") << left;
        EXPECT_FALSE(bundle.has("a_fox")) << left;
    }
    std::filesystem::remove(file);
    EXPECT_NE(load().error(), "");
}

TEST_F(BundleFile, ThatLiesAboutASizeGivesNoPicture) {
    const std::string honest = read_file(file).value();
    // The name's last occurrence is in the zip's central directory, and the signature before it
    // starts that entry. The unpacked size is stored 24 bytes in, lowest byte first.
    auto entry = honest.rfind("PK\1\2", honest.rfind("pictures/a_fox.png"));
    // The true size is 5000, so even one byte more or less must be noticed.
    for (std::uint32_t size : {0xFFFFFFF0u, 100u << 20, 5001u, 4999u, 0u}) {
        std::string lying = honest;
        std::memcpy(&lying[entry + 24], &size, sizeof size);
        ASSERT_FALSE(replace_file(file, lying));
        EXPECT_EQ(load().bytes("a_fox"), std::nullopt) << size;
    }
}
