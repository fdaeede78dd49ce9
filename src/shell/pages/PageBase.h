#pragma once

#include "platform/time/Event.h"
#include "shell/pages/NoData.h"
#include "shell/pages/RegionEnum.h"
#include "shell/pages/UIContainer.h"
#include "shell/pages/UIPages.h"
#include "shell/pages/UIStatusButtonGroup.h"
#include "ui/widgets/pages/TessaroUIBox.h"

#include <map>

// The base of every region's page. What is static here is shared by all: the views of the regions, of which
// one is shown, and the stack of sub-views that are open in each.
class PageBase : public Component {
    Q_OBJECT

public:
    using RegionEnum_all = ::RegionEnum_all;

    // The tabs of both modules, in their order.
    static inline const QList<RegionEnum_all> RegionEnum_rsc{RegionEnum_all::修繕, RegionEnum_all::養護巡檢,
                                                             RegionEnum_all::盤點, RegionEnum_all::資產設備,
                                                             RegionEnum_all::BIM,  RegionEnum_all::Scan};
    static inline const QList<RegionEnum_all> RegionEnum_ast{RegionEnum_all::財產, RegionEnum_all::財產盤點,
                                                             RegionEnum_all::耗材, RegionEnum_all::耗材盤點,
                                                             RegionEnum_all::Scan};

    static inline const QColor MyColor_Red{255, 0, 0};
    static inline const QColor MyColor_Green{92, 184, 92};
    static inline const QColor MyColor_Pupple{179, 101, 163};
    static inline const QColor MyColor_Orange{255, 128, 0};
    static inline const QColor MyColor_Gray{190, 188, 188};

    struct UIViewGroup {
        TessaroUI::UIBox *Row0;
        TessaroUI::UIBox *Row1;
        TessaroUI::UIBox *Bottom;
        UIPages *PageGroup;
        UIStatusButtonGroup *StatusGroup;

        void SetIsVisible(bool visible) const;
    };

    static inline RegionEnum_all OnRegion = RegionEnum_all::修繕; // the one that is shown
    static inline std::function<void()> OpenMenu;                 // the side menu's
    static inline std::map<RegionEnum_all, UIViewGroup> Regions; // those that were shown since the last reset

    static UIContainer *Viewer() { return UIContainer::Instance.get(); }
    static CanvasGroup *Canvas(); // above which sheets rise
    static const UIViewGroup &Target() { return Regions.at(OnRegion); }

    static void FocusOn(RegionEnum_all Region); // its views are made the first time
    static void Clear(RegionEnum_all Region);
    static void Delete(RegionEnum_all Region); // the next focus makes new views
    static void Reset();                       // with the scene

    // Opens a sub-view in the shown region; its cells are added after this. Heights as those of UIBox, what
    // is left out stays. Going back restores them, and the header's buttons, before it calls.
    static void MoveNext(const QString &Title, std::optional<float> NewRow0H = {},
                         std::optional<float> NewRow1H = {}, std::optional<float> NewBottomH = {},
                         std::function<void()> OnClick_Back = {});
    static void MoveBack();
    static inline Event<> WentBack; // from a view, after its own action
    static void MoveToOrigin();
    static void FillNullItem(); // empty cells for the strips that a sub-view doesn't use

    static void ShowNoData(Node *Parent, const QString &Text = "[[無資料]]"); // in place of an earlier one
    // For a list that is made of tables, which may never have been downloaded. Lists without a CameBack say
    // how they are read once that was done.
    static void ShowNoData(Node *Parent, const NoData::Tables &Of, const std::function<void()> &Read = {});

    virtual void INIT() {}   // builds the region
    virtual void Reopen() {} // the region was chosen again

protected:
    void onStart() override { INIT(); }
};
