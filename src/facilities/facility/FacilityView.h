#pragma once

#include "facilities/facility/FacilityArea.h"
#include "shell/listpages/PickedPeriod.h"
#include "ui/widgets/pages/TessaroUIPage.h"

class UIPageGroup;
class inter_DB_Facility;

// An open facility, above the list that it was opened from: what it is, and a tab for each of its histories.
class FacilityView : public std::enable_shared_from_this<FacilityView> {
public:
    using AreaEnum = FacilityArea::AreaEnum;

    struct Arguments {
        std::shared_ptr<inter_DB_Facility> dbf;
        AreaEnum Area = FacilityArea::內容;      // the tab that opens; the first one if there is none for it
        std::function<void()> OnPhotoSaved = {}; // before the home scene is loaded anew
    };
    static void open(const Arguments &arguments);

private:
    explicit FacilityView(const Arguments &arguments) : m(arguments) {}

    void build();
    void addInfo() const;
    void addButtons() const;
    void addTabs();
    void addPeriod();
    bool has(AreaEnum area) const;
    void choose(AreaEnum area);
    void fill(AreaEnum area);

    const Arguments m;
    PickedPeriod m_period;          // of the rounds
    UIPageGroup *m_pages = nullptr; // these live as long as the view
    UIBottomButton *m_periodButton = nullptr;
};
