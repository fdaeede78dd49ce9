#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

struct DB_Rsc_Equip;

// The tab of an open report with the facilities that it names.
class EquipmentTab {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // in place of what it shows
    static bool canChange(const Report &R);                     // what it lists

    // Together; those that the report has already are left out. False if they couldn't be saved.
    static bool AddFacilities(TessaroUI::UIPage *Page, const Report &R, const QList<int> &seqs);

    // Asks first. `OnDeleted` runs before the tab is filled anew.
    static void askToDelete(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                            const std::shared_ptr<DB_Rsc_Equip> &line,
                            const std::function<void()> &OnDeleted = {});

private:
    static bool sendLines(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                          const std::function<void()> &save, const std::function<void()> &OnComplete = {});
};
