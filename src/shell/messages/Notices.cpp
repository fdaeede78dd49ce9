#include "shell/messages/Notices.h"

#include "core/signin/SignInSignals.h"
#include "platform/time/Guard.h"
#include "platform/tree/Ref.h"
#include "storage/database/DB_Notice.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/outbox/Colleagues.h"
#include "storage/outbox/Outbox.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/UINotification.h"

#include <QFile>

namespace {

constexpr qsizetype longestText = 200; // characters on one card, unless a single message is longer

QSet<QString> shown; // DB_Notice::UUID2
QList<Ref<NotificationItem>> cards;

void show(const std::shared_ptr<Database> &database)
{
    QStringList texts, closable;
    for (const auto &notice : Outbox(*database).notices()) {
        if (shown.contains(notice->UUID2))
            continue;
        if (!texts.isEmpty() && texts.join("").size() + notice->Text.size() > longestText)
            break; // shown after this card was closed
        texts.append(notice->Text);
        closable.append(notice->UUID2);
        shown.insert(notice->UUID2);
    }
    if (texts.isEmpty())
        return;
    NotificationItem *card = UINotification::Keep(texts.join("\n\n"));
    card->OnClosed = [database, closable] {
        for (const QString &notice : closable)
            Outbox(*database).close(notice);
        Notices::Show();
    };
    cards.append(card);
}

// Another user may sign in.
void removeCards()
{
    for (const Ref<NotificationItem> &card : std::exchange(cards, {})) {
        if (card)
            card->SetFade(NotificationItem::FadeEnum::FadeOut);
    }
    shown.clear();
}

} // namespace

void Notices::Listen()
{
    Colleagues::noticed.add([](const QString &) { Show(); });
    SignInSignals::communityChanged.add(removeCards);
    SignInSignals::loggedOut.add(removeCards);
}

void Notices::Show()
{
    for (const auto &database : {DB_TableBase_rsc::I(), DB_TableBase_ast::I()}) {
        if (QFile::exists(database->DBPath))
            guarded("Showing what can't be sent", [&] { show(database); });
    }
}
