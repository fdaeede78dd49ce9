#pragma once

#include "repair/texts/WebPages.h"
#include "shell/pages/NoData.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// The process tab of an open report: how far it is, and the next step of whoever looks at it.
class Process : public std::enable_shared_from_this<Process> {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        TessaroUI::UIPage *Page = nullptr; // empty
        UIInfo *Info = nullptr;            // the head of the report
        std::shared_ptr<inter_DB_Rsc_Post> R;
        OverviewState Overview = OverviewState::Overview; // whose side: the manager's, else the vendor's
        std::function<void()> OnChanged = {};             // the list behind it is out of date
    };
    static void fill(const Arguments &arguments);

private:
    using Status = DB_Rsc_Post::f_statusEnum;
    using Progress = DB_Rsc_Post::f_progressEnum;

    using Then = WebPages::Then;

    explicit Process(const Arguments &arguments) : m(arguments), m_page(m.Page), m_info(m.Info) {}
    void build(bool isOnline = true, const Then &OnBuilt = {});
    void pull(const Then &OnBuilt = {}); // fetches what others did, or this user on the platform
    Then afterSync(const Then &OnBuilt = {});
    WebPages::Fetch fetch(); // for the views above this tab
    void showState() const;  // in the head of the report

    // The manager's side.
    void buildOverview(bool isOnline, const Then &OnBuilt);
    void addNew(SubPage &page);
    void addControls(SubPage &page);
    void tellMissing() const;
    void addLists();
    void startProcessing();
    void askForInquiry(bool isOn);
    void askToClose();
    void openPlatform();

    // The vendor's side.
    void buildUserview();
    void addAcceptance(SubPage &page, int progress);
    void confirmWork();
    void advance(const QString &text, Status status, Progress from, Progress to,
                 const std::function<void()> &more = {});
    void askForAcceptance();
    db_inter::List<DB_Rsc_Validate> ownRequests() const;

    // Both.
    using Click = std::function<void()>;
    static UITextTextIcon *addList(SubPage &page, const QString &label, const QString &icon, qsizetype count,
                                   const NoData::Tables &Of, const Click &open);
    void addPlatform(SubPage &page);
    void giveWay(const QString &text); // others were quicker: tells it, and shows the report as it is
    void save(const QString &text, const std::function<void()> &change, const Database::Schemes &tables);

    const Arguments m;
    const Ref<TessaroUI::UIPage> m_page;
    const Ref<UIInfo> m_info;
};
