#pragma once

#include "repair/texts/WebPages.h"
#include "shell/pages/NoData.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// The process tab of a report. It offers the user's next step, and lists work orders, acceptance requests
// and, for the manager, also vendors, quotations and documents.
class Process : public std::enable_shared_from_this<Process> {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        TessaroUI::UIPage *Page = nullptr; // an empty page to fill
        UIInfo *Info = nullptr;            // the head of the report's view, which shows the state
        std::shared_ptr<inter_DB_Rsc_Post> R;
        // Overview for the manager of the community, UserView for the company that does the repair.
        OverviewState Overview = OverviewState::Overview;
        // Called after a step was saved, because lists of reports show the state.
        std::function<void()> OnChanged = {};
    };
    static void fill(const Arguments &arguments);

private:
    using Status = DB_Rsc_Post::f_statusEnum;
    using Progress = DB_Rsc_Post::f_progressEnum;

    using Then = WebPages::Then;

    explicit Process(const Arguments &arguments) : m(arguments), m_page(m.Page), m_info(m.Info) {}
    void build(bool isOnline = true, const Then &OnBuilt = {});
    void pull(const Then &OnBuilt = {}); // downloads the changes made by others or on the web platform
    Then afterSync(const Then &OnBuilt = {});
    void renew(bool isOnline, const Then &OnBuilt); // reads the report again and rebuilds the tab
    static Task pullLater(std::shared_ptr<Process> self, std::shared_ptr<Database> database, Then OnFetched);
    WebPages::Fetch fetch(); // for web pages that are opened from this tab or a view above it
    void showState() const;  // updates the state in the head of the report's view

    // Functions for the manager of the community.
    void buildOverview(bool isOnline, const Then &OnBuilt);
    void addNew(SubPage &page);
    void addControls(SubPage &page);
    void tellMissing() const;
    void addLists();
    void startProcessing();
    void askForInquiry(bool isOn);
    void askToClose();
    void openPlatform();

    // Functions for the vendor: the company that does the repair.
    void buildUserview();
    void addAcceptance(SubPage &page, int progress);
    void confirmWork();
    void advance(const QString &text, Status status, Progress from, Progress to,
                 const std::function<void()> &more = {});
    void askForAcceptance();
    db_inter::List<DB_Rsc_Validate> ownRequests() const;

    // Functions for both the manager and the vendor.
    using Click = std::function<void()>;
    static UITextTextIcon *addList(SubPage &page, const QString &label, const QString &icon, qsizetype count,
                                   const NoData::Tables &Of, const Click &open);
    void addPlatform(SubPage &page);
    // Shows `text`, which tells the user that others have already changed the report, and updates the tab.
    void showOvertaken(const QString &text);
    void save(const QString &text, const std::function<void()> &change, const Database::Schemes &tables);

    const Arguments m;
    const Ref<TessaroUI::UIPage> m_page;
    const Ref<UIInfo> m_info;
    int m_builds = 0; // an earlier one may still be waiting for quotations and documents
};
