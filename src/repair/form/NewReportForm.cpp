/*
 * Builds the form for a new repair report and saves what the user entered. All input gathers in
 * m_draft, which the blocks for reporter, speed and accordance share by reference; photos are the
 * exception and join it in save(). fill() adds the sections from top to bottom, and addReporter()
 * has to run before addContent(), which places the contact fields created there. Changes that the
 * fields don't report themselves, such as a new facility, call changed(). At the end record()
 * turns the draft into the record to store.
 */
#include "repair/form/NewReportForm.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "repair/collector/Collector.h"
#include "repair/form/CopyRecipients.h"
#include "repair/texts/Rights.h"
#include "shell/pages/HeaderButton.h"
#include "shell/views/FacilityTexts.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/views/inter_DB_Facility.h"
#include "ui/scaling/Extensions.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/display/UILabel.h"

NewReportForm::NewReportForm()
    : Form({.Title = "[[新提報]]", .Button = "修繕內容_送出提報", .ButtonWaits = true})
{}

void NewReportForm::fill(SubPage &page)
{
    HeaderButton::AddIcon("修繕內容_新增設備", "New_資產設備", HomeControllerRsc::JumpIn);
    page.rule();
    addReporter(page);
    // record() writes the speed under the same right.
    if (Rights::PostAsAdmin())
        m_speed.emplace(page, m_draft, *this);
    page.space();
    page.rule();
    addContent(page);
    addPhotos(page);
    addCopies(page);
    // Without this right the draft has no accordance, and record() sends an empty text for it.
    if (Rights::PostAsAdmin()) {
        page.rule();
        m_accordance.emplace(page, m_draft, *this);
        page.rule();
        page.space();
    }
    addFacilities(page);
}

void NewReportForm::addReporter(SubPage &page)
{
    // Stays null unless the user belongs to the company of the current building; rows() then gets
    // a null first entry.
    UITextTextXL *addressee = nullptr;
    if (OAuthController::BuildingNow().company_id == OAuthController::User().company_id) {
        // Must match the preselected index 1, because OnChosen reports later choices. record()
        // writes the user's company for true and "0" for false.
        m_draft.toOwnCompany = true;
        addressee = choice({.Label = "[[提報模式]]",
                            .Choices = {"[[一般提報]]", "[[提報給本公司]]"},
                            .Index = 1,
                            .OnChosen = [this](int index) { m_draft.toOwnCompany = index == 1; }});
    }
    // Both lists must grow together, because the chosen index is looked up in `modes`. An
    // administrator with just the CRM right sees two entries, and index 1 means ForCustomer, whose
    // enum value is 2.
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
    // `modes` is copied because the callback outlives this method. m_reporter is filled further
    // down, before the user can choose anything.
    auto *mode = choice({.Label = "[[提報模式]]", .Choices = names, .OnChosen = [this, modes](int index) {
                             m_reporter->build(modes[index]);
                         }});
    ReportDraft::Person &reporter = m_draft.reporter;
    auto *email = text("[[電子信箱]]", reporter.email, {.OneLine = true, .Email = true});
    page.rows({addressee, mode, email});
    page.rule();
    m_contacts = {
        text("[[聯絡人]]", reporter.contact_user, {.OneLine = true}),
        text("[[聯絡人電話]]", reporter.contact_phone, {.OneLine = true, .Type = InputField::PhoneNumber})};
    // The block uses the rows of `mode` and `email` as anchors for its own rows, so it comes after
    // they were put on the page.
    m_reporter.emplace(page.page(), mode, ReporterBlock::Fields{email, m_contacts[0], m_contacts[1]}, m_draft,
                       *this);
    m_reporter->build(ReportDraft::Ordinary);
}

// Describes the location of the first facility that the user has collected in the toolbar.
static QString collectedPlace()
{
    // The tab may be missing, which counts as an empty collection. IDs without a known facility
    // are skipped. The result has five lines, one per label, even where the value is empty;
    // without any facility it is a null string.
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
            place += Translator::Translate(QString(label) + "[[:]]") + value + '\n';
        return place;
    }
    return {};
}

void NewReportForm::addContent(SubPage &page)
{
    // Set before the field for the place is created, so that the user starts with this text and
    // can edit it.
    m_draft.place = collectedPlace();
    page.rows({text("[[修繕標題]]", m_draft.title, {.Required = true, .OneLine = true}),
               text("[[提報說明]]", m_draft.content, {.Required = true}), m_contacts[0], m_contacts[1],
               text("[[狀況地點]]", m_draft.place)});
    page.rule();
}

void NewReportForm::addPhotos(SubPage &page)
{
    page.heading("[[附件上傳]]");
    // Three slots with the indexes 0 to 2, added before the widget is loaded from m_photos.
    for (int i = 0; i < 3; ++i)
        m_photos->Add({.Index = i});
    page.add(FormPhotos::Load(m_photos, [this] { changed(); }));
    page.gap();
}

void NewReportForm::addCopies(SubPage &page)
{
    const auto open = [this](UITextTextXL *row) {
        Debug2::Log("抄送給");
        CopyRecipients::open(m_draft.copies, [this, row](const QStringList &addresses) {
            row->SetRightTXT(QString::number(addresses.size()));
            // exchange() stores the new list and returns the old one for the comparison. Going
            // from a to a, b triggers changed(); returning with the same selection doesn't. Both
            // lists are sorted, so the order can't cause a false difference.
            if (std::exchange(m_draft.copies, addresses) != addresses)
                changed();
        });
    };
    page.add(UITextTextXL::Load({.Left = Translator::Translate("[[抄送給]]"),
                                 .Right = "0",
                                 .Icon = VYAB::Icon("New_mail-send"),
                                 .OnClick = open}));
    page.rule();
    page.space();
}

void NewReportForm::addFacilities(SubPage &page)
{
    m_facilityCount = page.add(UILabel::Load({}));
    showFacilityCount();
    // `page` is captured as a copy, because the callback is used after fill() has returned and the
    // reference would be gone. Facilities already in the draft are skipped: with 4 in it, {4, 7}
    // adds just 7.
    const auto take = [page, this](const QList<int> &seqs) {
        for (const auto &facility : inter_DB_Facility::GetByIds(seqs)) {
            if (!m_draft.facilities.contains(facility->Facility->seq))
                add(page, facility);
        }
        return true;
    };
    // Computed on demand, so it follows the label when the page scrolls. The point lies 21 scaled
    // units right of the label's left edge, at half its height.
    const auto place = [label = m_facilityCount] {
        const QRectF heading = label->RectTransformToScreenSpace();
        return QPointF(heading.left() + Extensions::ToPixel(21.0), heading.center().y());
    };
    Collector::serve(page.page(), {.Kind = HomeControllerRsc::新提報_加入設備, .Add = take, .Place = place});
}

void NewReportForm::add(SubPage page, const std::shared_ptr<inter_DB_Facility> &facility)
{
    // Comes before showFacilityCount(), which takes its number from the draft.
    m_draft.facilities.append(facility->Facility->seq);
    showFacilityCount();
    UITextTextIcon::Arguments row = FacilityTexts::line(facility);
    row.Icon1 = VYAB::Icon("New_Trash");
    // A click on the row does the same as one on its first icon. The second icon becomes the
    // trash.
    row.OnClick = row.OnClick_Icon0;
    row.OnClick_Icon1 = [this, facility](UITextTextIcon *row) {
        // Runs after the user has confirmed. The draft, the count and the row have to change
        // together, or the report would contain other facilities than the form shows.
        const auto drop = [=, this] {
            m_draft.facilities.removeAll(facility->Facility->seq);
            showFacilityCount();
            row->node()->destroy();
            changed();
        };
        TessaroUI::UIDialog::askToDelete(Translator::Translate("[[刪除設備]]?"),
                                         facility->Facility->GetDisplayName2(true, true, true).text,
                                         whileOpen(drop));
    };
    row.ShowInnerLines = true;
    page.add(UITextTextIcon::Load(row));
    changed();
}

void NewReportForm::showFacilityCount() const
{
    m_facilityCount->SetText(Translator::Translate("[[設備資訊x]]") +
                             QString(" (%1)").arg(m_draft.facilities.size()));
}

void NewReportForm::save()
{
    Debug2::Log("修繕.新提報.送出提報");
    // The names live in m_photos until now. They must be in the draft before .Save runs, because
    // record() copies them from there.
    m_draft.photos = m_photos->NamesAsJson();
    saveAndSend({.Database = DB_TableBase_rsc::I(),
                 .Save = [this] { db_inter::Save(*m_draft.record()); },
                 .Text = "[[正在同步新提報]]"});
}
