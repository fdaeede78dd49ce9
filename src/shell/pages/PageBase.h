#pragma once

#include "platform/time/Event.h"
#include "shell/pages/NoData.h"
#include "shell/pages/RegionEnum.h"
#include "shell/pages/UIContainer.h"
#include "shell/pages/UIPages.h"
#include "shell/pages/UIStatusButtonGroup.h"
#include "ui/widgets/pages/TessaroUIBox.h"

#include <map>

// The base of all pages of regions. The static members manage the regions, one of which is visible, and the
// stack of open sub-views in each.
class PageBase : public Component {
    Q_OBJECT

public:
    using RegionEnum_all = ::RegionEnum_all;

    // The tabs of both modules in their order.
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

    static inline RegionEnum_all OnRegion = RegionEnum_all::修繕; // the current region
    static inline std::function<void()> OpenMenu;                 // opens the side menu
    static inline std::map<RegionEnum_all, UIViewGroup>
        Regions; // regions that have been shown since the last reset

    static UIContainer *Viewer() { return UIContainer::Instance.get(); }
    static CanvasGroup *Canvas(); // the canvas below sheets
    static const UIViewGroup &Target() { return Regions.at(OnRegion); }

    static void FocusOn(RegionEnum_all Region); // creates its views the first time
    static void Clear(RegionEnum_all Region);
    static void Delete(RegionEnum_all Region); // FocusOn() then creates new views
    static void Reset();                       // called when the root of the pages is destroyed

    // Opens a sub-view in the current region. Add its cells afterwards. Heights are those of UIBox, and
    // unchanged if left out. Going back restores the heights and the header's buttons before OnClick_Back is
    // called.
    static void MoveNext(const QString &Title, std::optional<float> NewRow0H = {},
                         std::optional<float> NewRow1H = {}, std::optional<float> NewBottomH = {},
                         std::function<void()> OnClick_Back = {});
    static void MoveBack();
    static inline Event<> WentBack; // raised after a view was closed and its action called
    static void MoveToOrigin();
    static void FillNullItem(); // adds empty cells to strips that the sub-view doesn't use

    static void ShowNoData(Node *Parent, const QString &Text = "[[無資料]]"); // replaces an earlier text
    // For a list whose tables may not have been downloaded yet. `Read` is called once after the download.
    static void ShowNoData(Node *Parent, const NoData::Tables &Of, const std::function<void()> &Read = {});

    virtual void INIT() {}   // builds the page
    virtual void Reopen() {} // called when the region is selected again, or its tab tapped again
    virtual int Area() const { return 0; } // the selected list, as a value for Aim()

    bool IsOutdated = false; // see RegionTable::StartAnew()

protected:
    void onStart() override { INIT(); }
};
