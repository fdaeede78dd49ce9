#pragma once

#include "capture/forms/FormPhotos.h"
#include "repair/form/AccordanceBlock.h"
#include "repair/form/ReporterBlock.h"
#include "repair/form/SpeedBlock.h"

class SubPage;
class UILabel;
class UIStatusBarItem;
struct DB_Facility;

// The form on which a new repair report is written.
class NewReportForm : public std::enable_shared_from_this<NewReportForm> {
public:
    static void open(); // above the shown page

private:
    void build();
    void addButtons();
    void addReporter(SubPage &page);
    void addContent(SubPage &page);
    void addPhotos(SubPage &page);
    void addCopies(SubPage &page);
    void addText(SubPage &page, const QString &label, bool required, bool oneLine,
                 QString ReportDraft::*field);

    void addFacilities(const QList<int> &seqs);
    void addFacility(const DB_Facility &facility);
    void showFacilityCount() const;

    void check() const; // whether it can be sent
    void send();

    ReportDraft m_draft;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    std::optional<ReporterBlock> m_reporter;
    std::optional<SpeedBlock> m_speed;
    std::optional<AccordanceBlock> m_accordance;
    QList<UIInputTextXL *> m_contacts; // fields that stand further down
    Ref<TessaroUI::UIPage> m_page;
    Ref<UILabel> InfoLabel;
    Ref<UIStatusBarItem> SendNewPostBTN;
};
