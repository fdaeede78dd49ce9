#pragma once

#include "repair/texts/WebPages.h"
#include "shell/pages/NoData.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/views/inter_DB_Rsc_Post.h"
#include "ui/widgets/display/UIInfo.h"
#include "ui/widgets/rows/UITextTextIcon.h"

// The process tab of a report, with its state and the user's next step.
class Process : public std::enable_shared_from_this<Process> {
public:
    using OverviewState = inter_DB_Rsc_Post::OverviewState;

    struct Arguments {
        TessaroUI::UIPage *Page = nullptr; // an empty page to fill
        UIInfo *Info = nullptr;            // the head of the report
        std::shared_ptr<inter_DB_Rsc_Post> R;
        // Overview for the manager's side, otherwise the vendor's.
        OverviewState Overview = OverviewState::Overview;
        std::function<void()> OnChanged = {}; // called when the list behind must be updated
    };
    static void fill(const Arguments &arguments);

private:
    using Status = DB_Rsc_Post::f_statusEnum;
    using Progress = DB_Rsc_Post::f_progressEnum;

    using Then = WebPages::Then;

    explicit Process(const Arguments &arguments) : m(arguments), m_page(m.Page), m_info(m.Info) {}
    void build(bool isOnline = true, const Then &OnBuilt = {});
    void pull(const Then &OnBuilt = {}); // downloads changes by others or by the user on the web platform
    Then afterSync(const Then &OnBuilt = {});
    WebPages::Fetch fetch(); // pull() for views above this tab
    void showState() const;  // updates the head of the report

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

    // For both sides.
    using Click = std::function<void()>;
    static UITextTextIcon *addList(SubPage &page, const QString &label, const QString &icon, qsizetype count,
                                   const NoData::Tables &Of, const Click &open);
    void addPlatform(SubPage &page);
    void giveWay(const QString &text); // shows that the step was overtaken by others, and updates the report
    void save(const QString &text, const std::function<void()> &change, const Database::Schemes &tables);

    const Arguments m;
    const Ref<TessaroUI::UIPage> m_page;
    const Ref<UIInfo> m_info;
};
