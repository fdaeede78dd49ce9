/*
 * Connects five sliders with the settings of the 3D view. onStart gives each row its caption and
 * stored value, and from then on a movement writes the setting or reports it through a callback.
 * The eye height is the exception: it is only passed to OnHeight, and Follow brings changes made
 * elsewhere back to the slider.
 */
#include "viewer/controls/ConfigPanel.h"

#include "core/settings/MainSetting.h"
#include "core/texts/Lexical.h"
#include "core/texts/Translator.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

static QString word(Words key) { return Lexical::Instance()[key]; }

void ConfigPanel::onStart()
{
    // The handlers outlive this method and write through this reference. A copy would lose the
    // changes and be gone when they run.
    auto &setting = SettingFile::Setting<MainSetting>();
    bind(S_H, word(Words::load_distance_horizontal), setting.ItemLoadDistanceHorizontal, [&](double value) {
        setting.ItemLoadDistanceHorizontal = float(value);
        OnDistance();
    });
    bind(S_V, word(Words::load_distance_vertical), setting.ItemLoadDistanceVertical, [&](double value) {
        setting.ItemLoadDistanceVertical = float(value);
        OnDistance();
    });
    bind(S_M, word(Words::mep_fade_distance), setting.MEPFadeDistance, [&](double value) {
        setting.MEPFadeDistance = float(value);
        OnFade();
    });
    bind(S_VP, word(Words::view_point_height), MainSetting::ViewPointHeight,
         [&](double value) { OnHeight(float(value)); });
    // The slider works in percent: a stored 1.2 is shown as 120, and 120 is stored as 1.2 again.
    bind(S_WA, Translator::Translate("[[步行速度]]"), setting.WalkingAdjust * 100,
         [&](double value) { setting.WalkingAdjust = float(value / 100); });
    Graphics::setText(load_distanceTXT, word(Words::load_distance));
    Graphics::setText(view_pointTXT, word(Words::view_point));
}

void ConfigPanel::bind(Node *row, const QString &caption, double value, std::function<void(double)> store)
{
    Graphics::setText(row->child("Caption"), caption);
    Slider *slider = row->component<SliderController>()->slider();
    // Comes before the handler is added, so filling in the stored value neither writes a setting
    // nor calls a callback.
    slider->setValue(value);
    slider->onValueChanged.add(std::move(store));
}

// Becomes false as soon as the panel starts to fade out, not when it has gone.
bool ConfigPanel::Shown() const { return node()->component<CanvasGroup>()->blocksRaycasts(); }

void ConfigPanel::SetShown(bool shown)
{
    auto *group = node()->component<CanvasGroup>();
    group->setBlocksRaycasts(shown);
    group->fade(shown, {.seconds = 0.15});
    // The height may have changed while the panel was hidden.
    if (shown)
        Follow(MainSetting::ViewPointHeight);
}

void ConfigPanel::Follow(float Height) { S_VP->component<SliderController>()->follow(double(Height)); }
