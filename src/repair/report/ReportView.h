#pragma once

#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/bars/UISwitchItem.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/pages/TessaroUIPage.h"

class UIPageGroup;

// An open repair report, above whatever page it was opened from.
class ReportView : public std::enable_shared_from_this<ReportView> {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        std::shared_ptr<inter_DB_Rsc_Post> R; // null: it was deleted, and nothing opens
        QString Status = {};                  // as the list calls it
        OverviewState Overview =
            OverviewState::Overview; // whose side is shown: the manager's, else the vendor's
        std::function<void()> OnClick_Back = {};
    };
    static void open(const Arguments &arguments);

private:
    explicit ReportView(const Arguments &arguments) : m(arguments) {}

    void build();
    void addInfo();
    void addButtons();
    void addTabs();
    void choose(const QString &tab);
    void fill(const QString &tab, TessaroUI::UIPage *page);
    void fillContent(TessaroUI::UIPage *page) const;
    void askToDelete();
    void writeReply();
    void leave() const;

    const Arguments m;
    bool m_changed = false; // what the list behind shows is out of date
    UIInfo *m_info = nullptr;
    UIPageGroup *m_pages = nullptr; // these live as long as the view
    Ref<UISwitchItem> m_equipment;
};
