/*
 * Lists the work orders of a repair, grouped by company and with the newest first in each group.
 * open() collects the journals by company, sorts each group and adds a block of rows for each
 * order, whose last row opens the WorkOrderView. leader() and remark() supply the optional rows
 * and return null if there is nothing to show.
 */
#include "repair/process/Journals.h"

#include "core/texts/Translator.h"
#include "platform/data/OrderedMap.h"
#include "platform/device/Device.h"
#include "repair/process/WorkOrderView.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Works.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/rows/TextRow.h"
#include "ui/widgets/rows/UITextTextIcon.h"
#include "ui/widgets/rows/UITextTextXL.h"

UITextTextIcon *Journals::leader(const DB_Rsc_Works &works)
{
    const OauthUser leader = works.comm_leader();
    // One of the two is enough for a row. A leader with a name but no phone gets a row without
    // icon and without a tap action.
    if (leader.username.isEmpty() && leader.phone.isEmpty())
        return nullptr;
    // The number is copied because `leader` is local and gone when the user taps.
    const auto call = [phone = leader.phone](auto) { Device::dial(phone); };
    return UITextTextIcon::Load(
        {.Left = works.leader_name(),
         .Right = {.Text = leader.phone},
         .Icon0 = leader.phone.isEmpty() ? Sprite() : VYAB::Icon("New_phone"),
         .OnClick = leader.phone.isEmpty() ? std::function<void(UITextTextIcon *)>() : call});
}

UITextText *Journals::remark(const DB_Rsc_Works &works)
{
    return works.remark.isEmpty() ? nullptr : SubPage::Value("[[溝通事項]]", works.remark);
}

void Journals::open(const std::shared_ptr<inter_DB_Rsc_Post> &R, OverviewState Overview)
{
    TextMap<db_inter::List<inter_DB_Rsc_Journal>> companies;
    // Third parties get their own list of journals; every other state uses the general one.
    const auto &all = Overview == OverviewState::Thirdparty ? R->Rsc_Journal_Thirdparty() : R->Rsc_Journal();
    // operator[] creates the list of a company at its first journal, so no company appears without
    // an order.
    for (const auto &journal : all)
        companies[journal->dB_Rsc_Works->comm_belong()].append(journal);

    SubPage page("[[施工時間 & 工作日誌]]");
    for (const auto &[name, ofCompany] : companies) {
        page.space();
        page.add(UILabel::Load({.Text = Translator::Translate("[[廠商名稱]]") + ": " +
                                        ColorRainbow::Paint(name, ColorToolEnum::SecondaryDarkColor),
                                .SupportRickText = true}));
        // The map is read through const references, so sorting needs a copy. Orders created at the
        // same time keep their order.
        auto journals = ofCompany;
        std::ranges::stable_sort(journals, std::greater(),
                                 [](const auto &journal) { return journal->dB_Rsc_Works->c_date; });
        for (const auto &journal : std::as_const(journals)) {
            const DB_Rsc_Works &works = *journal->dB_Rsc_Works;
            page.rule();
            // Copies R and the journal, since the row is tapped long after this loop has ended.
            // The name hides Journals::open() within the loop.
            const auto open = [=](auto) { WorkOrderView::open(R, journal, Overview); };
            auto *order = UITextTextXL::Load({.Left = Translator::Translate("[[派工單內容]]"),
                                              .Icon = VYAB::Icon("New_ArrowR"),
                                              .OnClick = open});
            TextRow(order->node()).dropValue();
            // The leader and the remark may be null, so rows() has to accept null entries.
            page.rows({leader(works),
                       SubPage::Value("[[建立時間]]", works.c_date.toString(u"yyyy-MM-dd HH:mm:ss")),
                       remark(works), order});
            page.rule();
            page.space();
        }
    }
}
