#pragma once

#include "shell/lists/PageLoopOf.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/display/Marked.h"

// What the list of facilities knows of its cell; the app enters the class that shows it.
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
        std::any Obj = {}; // the page's record behind the card
        bool HideCheck = false;
    };
    static inline std::function<ILoopCell *()> Load;
};

// Cards of facilities, assets or consumables.
class UIPageLoopFacilities : public PageLoopOf<FacilityCell> {
    Q_OBJECT

public:
    static UIPageLoopFacilities *Load(const Items &Metadatas = {})
    {
        return _Load<UIPageLoopFacilities>(Metadatas);
    }

    double CellHeight() const override { return Extensions::ToPixel(170.0, true, 6, true); }

    // The state of a box that stands for all of them.
    static TickBox::Mark _Check012(const Items &Metadatas)
    {
        const auto ticked = std::ranges::count_if(Metadatas, [](const auto &card) { return card->IsOn; });
        return TickBox::of(ticked, Metadatas.size());
    }

protected:
    ILoopCell *MakeCell() const override { return FacilityCell::Load(); }
};
