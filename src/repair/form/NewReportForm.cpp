#include "repair/form/NewReportForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "repair/collector/Collector.h"
#include "repair/form/CopyRecipients.h"
#include "repair/texts/Rights.h"
#include "shell/forms/ChoiceRow.h"
#include "shell/forms/Confirm.h"
#include "shell/pages/HeaderButton.h"
#include "shell/pages/PageBase.h"
#include "shell/views/RecordViews.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/helpers/TessaroUIUtility.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/rows/UITextTextIcon.h"

static const QString addButton = "修繕內容_新增設備", sendButton = "修繕內容_送出提報";

void NewReportForm::open() { std::make_shared<NewReportForm>()->build(); }

void NewReportForm::build()
{
    const auto self = shared_from_this();
    SubPage page("[[新提報]]");
    m_page = page.page();
    m_page->OnDestroyComplete = [self] {}; // the form lives as long as its rows
    addButtons();

    page.rule();
    addReporter(page);
    if (Rights::PostAsAdmin())
        m_speed.emplace(page, m_draft);
    page.space();
    page.rule();
    addContent(page);
    addPhotos(page);
    addCopies(page);
    if (Rights::PostAsAdmin()) {
        page.rule();
        m_accordance.emplace(page.page(), m_draft);
        page.rule();
        page.space();
    }
    InfoLabel = page.add(UILabel::Load({}));
    showFacilityCount();
    Collector::serve(
        page.page(),
        {.Kind = HomeControllerRsc::新提報_加入設備,
         .Add = [form = weak_from_this()](const QList<int> &seqs) { form.lock()->addFacilities(seqs); },
         .Place =
             [label = InfoLabel] {
                 const QRectF heading = label->RectTransformToScreenSpace();
                 return QPointF(heading.left() + Extensions::ToPixel(21.0), heading.center().y());
             }});
    check();
}

void NewReportForm::addButtons()
{
    HeaderButton::AddIcon(addButton, "New_資產設備", HomeControllerRsc::JumpIn);
    const auto send = [form = weak_from_this()] {
        if (const auto self = form.lock())
            self->send();
    };
    SendNewPostBTN = HeaderButton::AddText(sendButton, "[[確認]]", send, false);
}

void NewReportForm::addReporter(SubPage &page)
{
    const J_User &user = OAuthController::User();
    if (OAuthController::BuildingNow().company_id == user.company_id) {
        m_draft.toOwnCompany = true;
        page.add(ChoiceRow::Load({.Label = "[[提報模式]]",
                                  .Choices = {"[[一般提報]]", "[[提報給本公司]]"},
                                  .Index = 1,
                                  .OnChosen = [this](int index) { m_draft.toOwnCompany = index == 1; }}));
        page.line();
    }
    QStringList names{"[[一般提報]]"};
    QList<ReportDraft::Mode> modes{ReportDraft::Ordinary};
    if (Rights::PostWithDorel() && Rights::PostAsAdmin()) {
        names.append("[[物業管理代發事項]]");
        modes.append(ReportDraft::ForResident);
    }
    if (Rights::PostWithCrm() && Rights::PostAsAdmin()) {
        names.append("[[客戶關係代發事項]]");
        modes.append(ReportDraft::ForCustomer);
    }
    auto *mode = page.add(
        ChoiceRow::Load({.Label = "[[提報模式]]", .Choices = names, .OnChosen = [this, modes](int index) {
                             m_reporter->build(modes[index]);
                         }}));
    page.line();
    const auto field = [this](const QString &label, bool isEmail, QString ReportDraft::Person::*value) {
        return UIInputTextXL::Load(
            {.Label = Translator::Translate(label),
             .Height = 30,
             .OnValueChanged = [this, value](const QString &text) { m_draft.reporter.*value = text; },
             .EmailCheck = isEmail});
    };
    auto *email = page.add(field("[[電子信箱]]", true, &ReportDraft::Person::email));
    page.rule();
    auto *person = field("[[聯絡人]]", false, &ReportDraft::Person::contact_user);
    auto *phone = field("[[聯絡人電話]]", false, &ReportDraft::Person::contact_phone);
    m_contacts = {person, phone};
    m_reporter.emplace(page.page(), mode, ReporterBlock::Fields{email, person, phone}, m_draft,
                       [this] { check(); });
    m_reporter->build(ReportDraft::Ordinary);
}

void NewReportForm::addText(SubPage &page, const QString &label, bool required, bool oneLine,
                            QString ReportDraft::*field)
{
    page.add(UIInputTextXL::Load({.Label = ChoiceRow::label(label, required),
                                  .Input = m_draft.*field,
                                  .SupportRichTextLabel = true,
                                  .Height = oneLine ? std::optional(30.f) : std::nullopt,
                                  .OnValueChanged = [this, field](const QString &text) {
                                      m_draft.*field = text;
                                      check();
                                  }}));
}

// Where the first of the collected facilities stands.
static QString collectedPlace()
{
    const auto *tab = HomeControllerRsc::ToolRepair();
    for (const QString &id : tab ? tab->GetIDs() : QStringList()) {
        const auto found = inter_DB_Facility::GetById(id.toInt());
        if (!found)
            continue;
        const DB_Facility &facility = *found->Facility;
        QString place;
        for (const auto &[label, value] :
             {std::pair("[[棟別]]", facility.buildno), std::pair("[[樓層]]", facility.floor),
              std::pair("[[區域]]", facility.area), std::pair("[[梯]]", facility.stair),
              std::pair("[[位置]]", facility.pos)})
            place += Translator::Translate(label) + ':' + value + '\n';
        return place;
    }
    return {};
}

void NewReportForm::addContent(SubPage &page)
{
    m_draft.place = collectedPlace();
    addText(page, "[[修繕標題]]", true, true, &ReportDraft::title);
    page.line();
    addText(page, "[[提報說明]]", true, false, &ReportDraft::content);
    for (UIInputTextXL *contact : m_contacts) {
        page.line();
        page.add(contact);
    }
    page.line();
    addText(page, "[[狀況地點]]", false, false, &ReportDraft::place);
    page.rule();
}

void NewReportForm::addPhotos(SubPage &page)
{
    page.heading("[[附件上傳]]");
    for (int i = 0; i < 3; ++i)
        m_photos->Add({.Index = i});
    page.add(FormPhotos::Load(m_photos));
    page.gap();
}

void NewReportForm::addCopies(SubPage &page)
{
    const auto open = [this](UITextTextXL *row) {
        Debug2::Log("抄送給");
        const QSet<QString> chosen(m_draft.copies.begin(), m_draft.copies.end());
        CopyRecipients::open(chosen, [this, row](const QSet<QString> &addresses) {
            m_draft.copies = addresses.values();
            m_draft.copies.sort();
            row->SetRightTXT(QString::number(addresses.size()));
        });
    };
    page.add(UITextTextXL::Load({.Left = Translator::Translate("[[抄送給]]"),
                                 .Right = "0",
                                 .Icon = VYAB::Icon("New_mail-send"),
                                 .OnClick = open}));
    page.rule();
    page.space();
}

void NewReportForm::showFacilityCount() const
{
    InfoLabel->SetText(Translator::Translate("[[設備資訊]]") +
                       QString(" (%1)").arg(m_draft.facilities.size()));
}

void NewReportForm::addFacilities(const QList<int> &seqs)
{
    for (const int seq : seqs) {
        if (!m_draft.facilities.contains(seq))
            addFacility(*inter_DB_Facility::GetById(seq)->Facility);
    }
}

void NewReportForm::addFacility(const DB_Facility &facility)
{
    m_draft.facilities.append(facility.seq);
    showFacilityCount();
    const DisplayName2 number = facility.GetDisplayName2(true, true, false);
    const auto show = [this, seq = facility.seq](auto) {
        RecordViews::Facility(TessaroUI::Utility::FindCanvasRoot(m_page->node()),
                              inter_DB_Facility::GetById(seq), true);
    };
    const auto drop = [this, seq = facility.seq](UITextTextIcon *row) {
        m_draft.facilities.removeAll(seq);
        showFacilityCount();
        row->node()->destroy();
    };
    const auto ask = [drop, name = facility.GetDisplayName2(true, true, true).text](UITextTextIcon *row) {
        TessaroUI::UIDialog::Load(Translator::Translate("[[刪除設備]]?"), name, {}, [=] { drop(row); });
    };
    using Click = std::function<void(UITextTextIcon *)>;
    const bool hasView = bool(RecordViews::Facility);
    m_page->AddChild(UITextTextIcon::Load({.Left = facility.name,
                                           .Right = {number.hasQr, number.isRetired, number.text},
                                           .Icon0 = hasView ? VYAB::Icon("New_FacilityDetail") : Sprite(),
                                           .Icon1 = VYAB::Icon("New_Trash"),
                                           .OnClick = hasView ? Click(show) : nullptr,
                                           .OnClick_Icon0 = hasView ? Click(show) : nullptr,
                                           .OnClick_Icon1 = ask,
                                           .ShowInnerLines = true}));
}

void NewReportForm::check() const
{
    if (SendNewPostBTN)
        SendNewPostBTN->SetInteractable(m_draft.isComplete());
}

void NewReportForm::send()
{
    Debug2::Log("修繕.新提報.送出提報");
    m_draft.photos = m_photos->NamesAsJson();
    Confirm::Run({.Database = DB_TableBase_rsc::I(),
                  .Save = [this] { db_inter::Save(*m_draft.record()); },
                  .Text = "[[正在同步]][[新提報]]"});
}
