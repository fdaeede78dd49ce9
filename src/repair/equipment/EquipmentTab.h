#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

struct DB_Rsc_Equip;

// The tab with the facilities of a report.
class EquipmentTab {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // replaces the content of the page
    static bool canChange(const Report &R); // true if the user may add and delete facilities

    // Adds the facilities that aren't in the report yet. Returns false if they couldn't be saved.
    static bool AddFacilities(TessaroUI::UIPage *Page, const Report &R, const QList<int> &seqs);

    // Asks whether to remove a facility from the report. After it was removed, `OnDeleted` is called, and
    // then the tab is rebuilt.
    static void askToDelete(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                            const std::shared_ptr<DB_Rsc_Equip> &line,
                            const std::function<void()> &OnDeleted = {});

private:
    static bool sendLines(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                          const std::function<void()> &save, const std::function<void()> &OnComplete = {});
};
