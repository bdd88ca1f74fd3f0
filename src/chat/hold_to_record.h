// The button that records a voice as long as it is held, and the preview of what was said.
#pragma once

#include "chat/wav_encoder.h"
#include "engine/engine.h"

class HoldToRecord : public Component {
public:
    int maxRecordTime = 60;    // seconds
    float minHoldTime = 0.3f;  // what is shorter was a slip
    Colour colorIdle{0, 0.2784314f, 0.5176471f, 0}, colorRecording{0, 0.2784314f, 0.5176471f, 1},
        colorPulse{0, 0.3921569f, 0.7058824f, 1};
    SCENE_NODES(Background_micro, recordIndicator, timerText)

    SCENE_NODES(previewPanel, Image_pause_mic, Image_resume_mic, voiceSlider, voiceTimeText)
    void TogglePreviewPlayback();
    void SeekPreview(float value);  // a share of the whole
    void SendRecording();
    void DiscardRecording();

protected:
    void wake() override;
    void disabled() override;
    void focus(bool here) override;
    bool pressed(const Touch& touch) override;
    void left(const Touch& touch) override;  // is how to think better of it
    void released(const Touch& touch) override;

private:
    Task<> ShowRecording();
    std::vector<float> StopRecording();
    void CancelRecording();
    void FinishRecording();
    Task<> FadeBackground();

    Task<> PlayPreview();
    void StopPreview();
    void ShowPreviewTime(double position);
    void UpdatePlayIcons(bool playing);
    Task<> Send(AudioClip recorded);

    std::optional<int> finger;  // while recording
    double recordStartTime = 0;
    std::optional<AudioClip> recordedClip;
    RunningTask background, preview;
};
