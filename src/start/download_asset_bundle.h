// Fetches the bundle of pictures and sounds once, goes on after an interruption, and loads it at every later start.
#pragma once

#include "engine/engine.h"

class DownloadAssetBundle : public Component {
public:
    static inline Ref<DownloadAssetBundle> DA;

    // Stored settings: a first download that has not ended, and a bundle that is here.
    static constexpr auto under_way = "process_0437", on_this_device = "version_0437";

    std::int64_t bundleSize = 0;  // in bytes; 0: not known

    SCENE_NODES(Panel_Download_AssetBundle, Text_info_AssetBundle, Button_download)
    SCENE_NODES(BackLoadData, LoadBarAssetBundle, progressText)

    void M_CheckSize();
    void M_StartLoadBundle();
    // Without a bundle at its end the game goes on without pictures.
    Task<> DownloadAssetBundleFromServer(bool showPanel);

    static std::string progress_text(double percent, std::uint64_t received, std::uint64_t total);
    static std::string FormatByteCount(std::uint64_t bytes);

protected:
    void wake() override;

private:
    Task<> QueryBundleSize();
    Task<> offer_download();
    void ShowBundleSize(std::int64_t size);
    std::int64_t usable_part() const;
    Task<> download();
    void show_progress(std::int64_t received, const Ref<Node>& bar, const Ref<Node>& text);

    std::string offered_version_;  // empty: the host doesn't tell
};
