// ReportView: what is reported.
#include "repair/report/ReportView.h"

#include "capture/viewers/UIPhotoViewer.h"
#include "core/texts/Translator.h"
#include "repair/texts/ReportTexts.h"
#include "shell/views/SubPage.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/DB_Rsc_User_Mail.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/widgets/display/TessaroUIText.h"

// Adds the rows from top to bottom: the photos, the title, four labelled values with a line above
// each, and at last the recipients of copies.
void ReportView::fillContent(TessaroUI::UIPage *page) const
{
    const DB_Rsc_Post &post = *m.R->Rsc_Post;
    const Rsc_Post_Extra &extras = m.R->Extras();
    SubPage rows(page);
    QStringList photos;
    for (const QString &name : extras.f_pics)
        photos.append(ReportTexts::photo(post, name));
    // Without photos no viewer is added, and the page begins with the space.
    if (!photos.isEmpty())
        rows.add(UIPhotoViewer::Load(photos));
    rows.space();
    rows.rule();
    rows.add(TessaroUI::UIText::Load({.Text = post.f_title}));
    // The last two values pass through orNone(), so an empty one is replaced by a translated word.
    // Content and place are shown as they are, even if empty.
    for (const auto &[label, value] :
         {std::pair("[[提報內容]]", extras.f_content), std::pair("[[狀況地點]]", extras.f_place),
          std::pair("[[發布依據]]", ReportTexts::orNone(extras.f_accordance)),
          std::pair("[[聯單號碼]]", ReportTexts::orNone(post.p_ticketid))}) {
        rows.line();
        rows.value(label, value);
    }
    rows.line();
    QStringList recipients;
    // A recipient takes two lines: the name, and below it the mail address in the secondary
    // colour. Without recipients the joined text is empty, but its row is still added.
    for (const auto &mail : m.R->CCMail())
        recipients.append(mail->to_name + '\n' +
                          ColorRainbow::Paint(mail->to_email, ColorToolEnum::SecondaryTextColor));
    rows.value("[[抄送給]]", recipients.join('\n'), true);
    rows.rule();
    rows.space();
}
