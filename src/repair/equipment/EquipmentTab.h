#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/pages/TessaroUIPage.h"

struct DB_Rsc_Equip;

// The tab with the facilities of a report.
class EquipmentTab {
public:
    using Report = std::shared_ptr<inter_DB_Rsc_Post>;

    static void fill(TessaroUI::UIPage *Page, const Report &R); // replaces the content of the page
    static bool canChange(const Report &R);                     // true if the user can change the list

    // Adds several facilities and skips existing ones. False if saving failed.
    static bool AddFacilities(TessaroUI::UIPage *Page, const Report &R, const QList<int> &seqs);

    // Deletes a facility after a confirmation. `OnDeleted` is called before the tab is rebuilt.
    static void askToDelete(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                            const std::shared_ptr<DB_Rsc_Equip> &line,
                            const std::function<void()> &OnDeleted = {});

private:
    static bool sendLines(const Ref<TessaroUI::UIPage> &Page, const Report &R,
                          const std::function<void()> &save, const std::function<void()> &OnComplete = {});
};
