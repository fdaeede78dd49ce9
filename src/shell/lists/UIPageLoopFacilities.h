#pragma once

#include "shell/lists/PageLoopOf.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/display/Marked.h"

// The interface between the list of facilities and its cell, whose class is registered by a higher room.
struct FacilityCell {
    struct Metadata {
        std::pair<QString, QString> Avatar = {}; // addresses of the first photo
        Marked Title = {};
        std::pair<QString, QString> Text0 = {}; // label and value
        std::pair<QString, QString> Text1 = {};
        std::pair<QString, QString> Text2 = {};
        std::pair<QString, QString> Text3 = {};
        std::function<void()> OnClick = {};
        std::function<void(bool)> OnValueChanged = {};
        bool Interactable = true;
        bool IsOn = false;
        std::any Obj = {}; // record of the page
        bool HideCheck = false;
    };
    static inline std::function<ILoopCell *()> Load;
};

// A list of facilities, assets or consumables as cards.
class UIPageLoopFacilities : public PageLoopOf<FacilityCell> {
    Q_OBJECT

public:
    static UIPageLoopFacilities *Load(const Items &Metadatas = {})
    {
        return _Load<UIPageLoopFacilities>(Metadatas);
    }

    double CellHeight() const override { return Extensions::ToPixel(170.0, true, 6, true); }

    // The combined selection of all cards.
    static TickBox::Mark _Check012(const Items &Metadatas)
    {
        const auto ticked = std::ranges::count_if(Metadatas, [](const auto &card) { return card->IsOn; });
        return TickBox::of(ticked, Metadatas.size());
    }

protected:
    ILoopCell *MakeCell() const override { return FacilityCell::Load(); }
};
