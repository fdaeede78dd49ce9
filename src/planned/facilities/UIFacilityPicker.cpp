/*
 * Lets the user pick one facility from a searchable, paged list. Load opens the sheet and keeps
 * the caller's callback, and onStart creates the search button and the list. Build then fills the
 * list from the database, and runs again whenever the filter changes. A tap on a card goes to
 * ask(), whose dialog gets a function that closes the sheet and then reports the facility.
 */
#include "planned/facilities/UIFacilityPicker.h"

#include "capture/scan/FilterScan.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "facilities/facility/FacilityLook.h"
#include "platform/input/Button.h"
#include "shell/lists/RecordCards.h"
#include "shell/pages/PageBase.h"
#include "shell/pages/UIPages.h"
#include "storage/aggregates/DB_Facility_Aggregate.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/UIStatusBarItem_Icon.h"
#include "ui/widgets/pages/Sheet.h"

void UIFacilityPicker::Load(CanvasGroup *PreCanvas, const std::function<void(const Facility &)> &OnPickup,
                            const QList<int> &IgnoreSeq)
{
    // While a picker is open, a second call is dropped together with its OnPickup.
    if (Instance)
        return;
    auto *picker = UIBase::Load<UIFacilityPicker>();
    Instance = picker;
    picker->OnPickup = OnPickup;
    // Build reads this list to disable cards, so it has to be set before onStart runs.
    picker->IgnoreSeq = IgnoreSeq;
    picker->node()->component<Sheet>()->rise(PreCanvas);
}

void UIFacilityPicker::FadeOut(const std::function<void()> &OnComplete)
{
    // With no open picker, OnComplete isn't called.
    if (Instance)
        Instance->node()->component<Sheet>()->fall(OnComplete);
}

void UIFacilityPicker::onStart()
{
    // Closes without a callback, so OnPickup isn't called.
    CancelBTN->component<Button>()->onClick.add([] { FadeOut(); });
    FData.Offer(FilterData::Places());
    addSearch();
    auto *strip = UIPages::Load();
    strip->node()->setParentNode(m_area);
    // Has to exist before Build, which starts by clearing it.
    PageLoop = UIPageLoopFacilities::Load();
    strip->AddChild(PageLoop);
    Build();
    UIBase::onStart();
}

void UIFacilityPicker::addSearch()
{
    const FilterButton::Arguments filter{.Key = {},
                                         .Filter = &FData,
                                         .Placeholder = "[[設備名稱]], [[設備編號]]",
                                         .OnChanged =
                                             [this] {
                                                 SearchBTN->SetRedDot(FData.RedDot());
                                                 // Comes before Build, which reads its page through
                                                 // Info.
                                                 Info.Reset();
                                                 Build();
                                             },
                                         .Buttons = FilterScan::Buttons};
    // The click handler keeps a copy of `filter`, which is local. The copy still points to this
    // picker's FData.
    SearchBTN = UIStatusBarItem_Icon::Load({.Sprite = VYAB::Icon("New_Search"), .OnClick = [=, this](auto) {
                                                FilterButton::Open(filter, node());
                                            }});
    SearchBTN->node()->setParentNode(m_buttons);
}

void UIFacilityPicker::Build()
{
    PageLoop->Clear();
    const auto conditions = FData.WHEREs();
    // The count and the page use the same conditions, so that the total fits the listed
    // facilities. A page has up to 50.
    const auto facilities = Info.Read(50, [&](int page, int perPage, int &total) {
        total = DB_Facility_Aggregate::FilterCount(conditions);
        return DB_Facility_Aggregate::Filter(conditions, page, perPage);
    });
    const auto tables = NoData::Of<DB_Facility>();
    Info.Show(PageLoop, tables, [this] { Build(); });
    db_inter::List<inter_DB_Facility> views;
    for (const Facility &facility : facilities)
        views.append(std::make_shared<inter_DB_Facility>(facility));
    const auto cards = RecordCards::of<inter_DB_Facility>(
        views, [](const auto &view) { return FacilityLook::card(*view.Facility, true); },
        [this](const auto &view) { ask(view->Facility); });
    for (qsizetype i = 0; i < cards.size(); ++i) {
        cards[i]->HideCheck = true;
        // Cards and facilities are matched by index, so both lists must keep the same order.
        // Deleted facilities are disabled as well as ignored ones.
        cards[i]->Interactable = !cards[i]->Title.DEL && !IgnoreSeq.contains(facilities[i]->seq);
    }
    PageLoop->SetMetaDatas(cards);
    if (cards.isEmpty())
        PageBase::ShowNoData(PageLoop->node(), tables, [this] { Build(); });
}

void UIFacilityPicker::ask(const Facility &facility)
{
    // Copies the facility and the callback instead of capturing `this`, so that it needs nothing
    // from the picker once the sheet has closed.
    const auto take = [facility, OnPickup = OnPickup] {
        Debug2::Log("確認");
        FadeOut([=] {
            if (OnPickup)
                OnPickup(facility);
        });
    };
    TessaroUI::UIDialog::Load(Translator::Translate("[[新增設備]]?"),
                              facility->GetDisplayName2(true, true, true).text, {}, take);
}
