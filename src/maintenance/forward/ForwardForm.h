#pragma once

#include "capture/forms/FormPhotos.h"
#include "maintenance/forward/Findings.h"
#include "platform/tree/Ref.h"

class SubPage;
class UIStatusBarItem;
struct DB_Rsc_Post_NewPost;

// The form that makes one repair report of what was found. Once it is sent, the app shows the reports.
class ForwardForm : public std::enable_shared_from_this<ForwardForm> {
public:
    static void open(const Findings &findings); // above the shown page

private:
    explicit ForwardForm(const Findings &findings) : m_findings(findings) {}
    void build();
    void addFindings(SubPage &page) const;
    void addSender(SubPage &page);
    void addText(SubPage &page, const QString &label, bool required, bool oneLine,
                 QString ForwardForm::*field);

    void check() const; // whether it can be sent
    void send();
    std::shared_ptr<DB_Rsc_Post_NewPost> record() const;
    void markRecords() const;
    void markUnsentLogs() const;

    const Findings m_findings;
    const std::shared_ptr<FormPhotos> m_photos = std::make_shared<FormPhotos>(".png");
    QString m_email, m_title, m_content, m_place;
    Ref<UIStatusBarItem> m_sendButton;
};
