/*
 * Lists the records that can't be sent in a sheet, of which at most one is open. Load() opens it
 * without rows, and Notices::Show() then hands the messages to Fill(), which does nothing while no
 * sheet is open. show() either removes the rows of messages that are gone or builds the list anew,
 * with rows made by makeRow() when they are needed. Deleting a record raises
 * Database::Synchronised, through which Notices::Show() passes on the remaining messages. close()
 * lets the sheet fall, while Destroy() removes it without that.
 */
#include "shell/home/UIBlockedPanel.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/time/Guard.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Scenes.h"
#include "shell/pages/PageBase.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/sync/SyncSession.h"
#include "ui/helpers/ColorRainbow.h"
#include "ui/notifications/UINotification.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/buttons/TessaroUIButton.h"
#include "ui/widgets/display/UILabel.h"
#include "ui/widgets/display/UILine.h"
#include "ui/widgets/display/UISpace.h"
#include "ui/widgets/display/UIThumb.h"
#include "ui/widgets/display/UIThumbViewer.h"
#include "ui/widgets/pages/LazyRows.h"
#include "ui/widgets/pages/Sheet.h"
#include "ui/widgets/rows/UITextText.h"

using TessaroUI::UIButton;

void UIBlockedPanel::Load()
{
    if (s_instance)
        return;
    s_instance = UIBase::Load<UIBlockedPanel>();
    s_instance->m_page = TessaroUI::UIPage::Load();
    s_instance->m_page->node()->setParentNode(s_instance->m_list);
    s_instance->m_close->component<Button>()->onClick.add(close);
    s_instance->node()->component<Sheet>()->rise(nullptr); // there may be another sheet or scene below it
    Scenes::keepAlive(s_instance->node()); // the home scene is reloaded after a synchronisation
}

void UIBlockedPanel::close()
{
    // The reference is emptied before the sheet falls, so Fill() no longer reaches the closing
    // sheet and Load() can open a new one.
    if (const auto panel = std::exchange(s_instance, {}))
        panel->node()->component<Sheet>()->fall();
}

void UIBlockedPanel::Destroy()
{
    if (const auto panel = std::exchange(s_instance, {}))
        panel->node()->destroy();
}

void UIBlockedPanel::Fill(const QList<Notices::Message> &messages)
{
    if (s_instance)
        s_instance->show(messages);
}

void UIBlockedPanel::show(const QList<Notices::Message> &messages)
{
    QStringList keys;
    for (const Notices::Message &message : messages)
        keys.append(message.Notice->UUID2);
    // The keys are replaced before either path is taken, because the row builder and the delete
    // handler read m_keys later. An empty list must not take the short path: all_of() is true for
    // it, and the page would never say that there is no data.
    const QStringList before = std::exchange(m_keys, keys);
    // Unless there are new messages, only remove old rows: the list then stays where it was scrolled to, and
    // the row that the user may be touching stays, too.
    if (!keys.isEmpty() &&
        std::ranges::all_of(keys, [&](const QString &key) { return before.contains(key); })) {
        // If A, B, C become A, C, only the row of B is destroyed. A row that hasn't been made yet
        // is null and is left to the check in the row builder.
        for (const auto &[key, row] : m_rows) {
            if (row && !keys.contains(key))
                row->destroy();
        }
        return;
    }
    m_rows.clear();
    m_page->Renew();
    if (messages.isEmpty())
        return PageBase::ShowNoData(m_page->node());
    // The builder may run long after this call, so it holds its own copy of the messages.
    LazyRows::add(m_page, int(messages.size()), [this, messages](int row) {
        const QString &key = messages[row].Notice->UUID2;
        // The short path above updates m_keys but not the copied messages. A message that has gone
        // in the meantime therefore gets no row.
        Node *made = m_keys.contains(key) ? makeRow(messages[row]) : nullptr;
        // Remembered so that the short path can find the row by its key.
        m_rows[key] = made;
        return made;
    });
}

Node *UIBlockedPanel::makeRow(const Notices::Message &message)
{
    auto *record = UIVerticalLayout::Load(0);
    const auto add = [&](const auto *widget) { record->AddChild(widget); };
    const auto line = [&](bool isFull) { add(UILine::Load({.FullSize = isFull})); };
    // The first line becomes the heading and the rest a row of its own: "a\nb\nc" gives "a" and
    // "b\nc". Notices::Show() has put the place in front, so the heading begins with it.
    const QString &text = message.Notice->Text;
    add(UILabel::Load({.Text = text.section('\n', 0, 0)}));
    line(true);
    if (message.Notice->LacksRight) {
        add(UITextText::Load({.Right = Translator::Translate("[[恢復權限後，點「同步」即可送出]]")}));
        line(false);
    }
    if (!message.Notice->Reason.isEmpty()) {
        add(UITextText::Load({.Right = message.Notice->Reason}));
        line(false);
    }
    if (const QString recorded = text.section('\n', 1); !recorded.isEmpty()) {
        add(UITextText::Load({.Right = recorded}));
        line(false);
    }
    if (const QStringList photos = BlockedWork(*message.Database).photos(*message.Notice);
        !photos.isEmpty()) {
        auto *strip = UIThumbViewer::Load();
        Graphics::setColor(strip->node(), Qt::white);
        for (const QString &photo : photos)
            strip->AddChild(UIThumb::Load(photo, photo));
        add(strip);
        line(false);
    }
    // The click handler copies the message, whose shared pointers keep the database and the notice
    // alive until then.
    auto *button = UIButton::Load(
        {.Text = Translator::Translate("[[刪除]]"),
         .OnClick = [message] { askToDelete(message); },
         .Icon = std::pair(VYAB::Icon("New_Trash"), ColorRainbow::Color(ColorToolEnum::PrimaryColor))});
    button->node()->setObjectName("Delete");
    add(button);
    line(true);
    add(UISpace::Load());
    return record->node();
}

void UIBlockedPanel::askToDelete(const Notices::Message &message)
{
    const auto remove = [message] {
        const auto discard = [&] { BlockedWork(*message.Database).discard(message.Notice->UUID2); };
        // If the deletion fails, the user is told so and the row stays, since nothing is raised.
        if (!guarded("Deleting an unsent record", discard))
            return UINotification::Show(Translator::Translate(SyncSession::noRoom));
        Database::Synchronised.raise(); // for this sheet, and for the lists that still show the record
        // This relies on Notices::Show() having refreshed m_keys during the raise above. The sheet
        // may also have been closed while the dialog was open, hence the test of s_instance.
        if (s_instance && s_instance->m_keys.isEmpty())
            close();
    };
    TessaroUI::UIDialog::askToDelete(
        Translator::Translate("[[刪除紀錄]]?"),
        Translator::Translate("[[這筆資料將會遭到刪除，]]\n[[你也將會無法再找到這筆資料。]]"), remove);
}
