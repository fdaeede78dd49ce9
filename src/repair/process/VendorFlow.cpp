// The functions of Process for the vendor: the company that does the repair.
#include "repair/process/Process.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "repair/process/Acceptances.h"
#include "repair/process/Journals.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/DB_Rsc_Vendor_Mapping.h"
#include "storage/records/DB_Rsc_Works.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/display/UILabel.h"

using TessaroUI::UIDialog;

// Shows one of four stages: not assigned, waiting for the manager, ready to confirm, or at work
// with journals and acceptance. The first three return early with just the platform button at the
// end.
void Process::buildUserview()
{
    SubPage page(m_page.get());
    page.space();
    const auto mapping = m.R->Vendor_Mapping();
    if (!mapping) // the work isn't assigned to the user's company
        return addPlatform(page);

    // Captures by reference, which is fine because it is used only within this function.
    const auto head = [&](const QString &title, const QString &text) {
        page.add(UILabel::Load({.Text = Translator::Translate(title),
                                .Icon = std::pair(VYAB::Icon("New_fa_bell-solid"),
                                                  ColorRainbow::Color(ColorToolEnum::PrimaryColor))}));
        page.rule();
        page.value({}, Translator::Translate(text));
    };
    if (mapping->progress == int(Progress::新案件)) {
        // The vendor can't confirm before the manager has started the report, which moves its
        // status on from 新件. Until then there is just a notice and no button.
        if (m.R->Rsc_Post->f_statusE() == Status::新件) {
            head("[[等候社區通知]]", "[[修繕已提報成功並通知社區，請等候社區確認該項工作。]]");
        } else {
            head("[[修繕工作通知]]",
                 "[[點擊「修繕工作確認」按鈕代表您已與社區溝通，確認承攬此項修繕工作。若該修繕非"
                 "貴公司承接工作，請勿點選。]]");
            page.rule();
            page.add(TessaroUI::UIButton::Load(
                {.Text = Translator::Translate("[[修繕工作確認]]"),
                 .OnClick = [self = shared_from_this()] { self->confirmWork(); },
                 .Icon = std::pair(VYAB::Icon("New_fa_play"),
                                   ColorRainbow::Color(ColorToolEnum::PrimaryColor))}));
        }
        page.rule();
        return addPlatform(page);
    }

    // From here on the vendor has confirmed the work, so this part also serves the later states,
    // including those after an acceptance request.
    page.rule();
    page.value("[[注意]]", Translator::Translate("[[請協助填寫工作日誌，以利社區修繕追蹤作業。]]"));
    page.gap();
    // Sets the vendor's side before the journals are counted, as the manager's tab does with its
    // own.
    m.R->Set_Overview(m.Overview);
    addList(page, Translator::Translate("[[施工時間 & 工作日誌]]"), "New_fa_wrench-solid",
            m.R->Rsc_Journal().size(), NoData::Of<DB_Rsc_Works>(),
            [R = m.R, side = m.Overview] { Journals::open(R, side); });
    // The journals of cooperating companies appear only if the assignment permits it. They open
    // with the side Thirdparty instead of the vendor's own.
    if (mapping->can_view >= 1) {
        page.line();
        addList(page, Translator::Translate("[[協作廠商]]"), "New_fa_wrench-solid",
                m.R->Rsc_Journal_Thirdparty().size(), NoData::Of<DB_Rsc_Works>(),
                [R = m.R] { Journals::open(R, OverviewState::Thirdparty); });
    }
    page.gap();
    addAcceptance(page, mapping->progress);
    page.rule();
    addPlatform(page);
}

// Builds one row with two possible actions: asking for acceptance and opening the earlier
// requests. Without requests, a tap anywhere asks. As soon as there are some, the row opens them
// and only the small icon asks.
void Process::addAcceptance(SubPage &page, int progress)
{
    const bool worksOn = progress == int(Progress::處理中), asked = progress == int(Progress::申請驗收);
    using Click = std::function<void(UITextTextIcon *)>;
    // Stays empty in states other than 處理中 and 申請驗收. The small icon then has neither a picture nor
    // an action.
    Click ask;
    // While the vendor works, this starts a request. Once they have asked, it just tells them that
    // the community was notified, so they can't ask twice.
    if (worksOn)
        ask = [self = shared_from_this()](auto) { self->askForAcceptance(); };
    else if (asked)
        ask = [](auto) {
            UIDialog::Load(Translator::Translate("[[施工驗收]]"), Translator::Translate("[[已通知社區驗收]]"),
                           {}, {}, true);
        };
    const bool any = !m.R->Rsc_Validate().isEmpty();
    // Passes ownRequests as a function, so that the view can read the list again after a download.
    const Click open = [self = shared_from_this()](auto) {
        Acceptances::open([self] { return self->ownRequests(); }, self->m.Overview, self->fetch());
    };
    page.add(UITextTextIcon::Load(
        {.Left = Translator::Translate("[[施工驗收]]"),
         .Right = {.Text = any ? QString::number(ownRequests().size())
                               : Translator::Translate(NoData::Text(NoData::Of<DB_Rsc_Validate>()))},
         .Icon0 = worksOn ? VYAB::Icon("New_fa_bell-solid")
                  : asked ? VYAB::Icon("New_fa_hourglass-half-solid")
                          : Sprite(),
         .OnClick = any ? open : ask,
         .OnClick_Icon0 = ask,
         .Icon = VYAB::Icon("New_fa_clipboard-check-solid")}));
}

// Filters the report's requests down to those that Acceptances::isOwn accepts. The number on the
// row, the opened list and the count of a new request all use this, so they agree.
db_inter::List<DB_Rsc_Validate> Process::ownRequests() const
{
    db_inter::List<DB_Rsc_Validate> own;
    std::ranges::copy_if(m.R->Rsc_Validate(), std::back_inserter(own),
                         [](const auto &request) { return Acceptances::isOwn(*request); });
    return own;
}

// Moves the vendor's assignment from `from` to `to` and the report to `status`, in one save.
// `more` adds further records to the same save. If the assignment is no longer in `from`, for
// example because a colleague has confirmed first, nothing is saved and the user is told.
void Process::advance(const QString &text, Status status, Progress from, Progress to,
                      const std::function<void()> &more)
{
    m.R->Reload();
    const auto now = m.R->Vendor_Mapping();
    // Works on a copy, so the report's own record keeps its old progress for the comparison below.
    // If the assignment is gone, an empty record takes its place, and the report's id is set so
    // that the message can still refer to it.
    DB_Rsc_Vendor_Mapping step = now ? *now : DB_Rsc_Vendor_Mapping();
    step.rsc_id = m.R->Rsc_Post->id;
    step.progress = int(to);
    // While the dialog was open, the work may have been assigned to another company.
    if (!now || now->progress != int(from))
        return showOvertaken(step.Overtaken(now.get(), *DB_TableBase_rsc::I()));
    const auto others = [&] {
        DB_Rsc_Post post = *m.R->Rsc_Post;      // a copy, as others may have deleted it
        if (post.f_statusE() != Status::結案) { // a report that the manager has closed stays closed
            post.Set_f_statusE(status);
            db_inter::Save(post);
        }
        // Runs even if the report is closed: only the change of its status is skipped.
        if (more)
            more();
    };
    // Both functions capture local variables by reference, so they have to run before save
    // returns.
    const auto change = [&] { db_inter::SaveStep(step, others); };
    // Names the tables of all records that the steps here can change. Acceptance requests are
    // among them because askForAcceptance creates one through `more`.
    save(text, change,
         {&recordType<DB_Rsc_Post>(), &recordType<DB_Rsc_Vendor_Mapping>(), &recordType<DB_Rsc_Validate>()});
}

// Moves the assignment from 新案件 to 處理中 and sets the report to 執行. The next build then shows the
// journals instead of the button.
void Process::confirmWork()
{
    UIDialog::Load(Translator::Translate("[[修繕工作確認]]"),
                   Translator::Translate("[[通知社區工作確認，即將開始處理此修繕工作]]"), {},
                   [self = shared_from_this()] {
                       self->advance("[[開始同步]]", Status::執行, Progress::新案件, Progress::處理中);
                   });
}

void Process::askForAcceptance()
{
    // Runs as `more` within advance, so after the report was reloaded and the progress checked. A
    // request is therefore not created if someone else was faster.
    const auto ask = [self = shared_from_this()] {
        const auto request = self->m.R->Add_New_Rsc_Validate();
        // Numbers the vendor's own requests from 1: if ownRequests returns two, the new one gets
        // 3.
        request->v_count = int(self->ownRequests().size()) + 1;
        // Both fields hold lists as text, and "[]" is the empty list.
        request->sign = request->photo = "[]";
        db_inter::Save(*request);
    };
    UIDialog::Load(Translator::Translate("[[施工驗收]]"), Translator::Translate("[[通知社區驗收]]"), {},
                   [self = shared_from_this(), ask] {
                       // Expects the assignment in 處理中. After the step it is in 申請驗收, so a second
                       // confirmation of the same dialog would end in the message of
                       // showOvertaken.
                       self->advance("[[通知社區驗收]]", Status::等待驗收, Progress::處理中,
                                     Progress::申請驗收, ask);
                   });
}
