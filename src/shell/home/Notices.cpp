#include "shell/home/Notices.h"

#include "core/signin/OAuthController.h"
#include "core/signin/SignInSignals.h"
#include "core/texts/Translator.h"
#include "platform/input/HitTest.h"
#include "platform/time/Guard.h"
#include "shell/home/UIBlockedPanel.h"
#include "shell/pages/PageBase.h"
#include "storage/database/DB_TableBase_ast.h"
#include "storage/database/DB_TableBase_rsc.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/outbox/Outbox.h"
#include "storage/outbox/WorkMessages.h"
#include "storage/sync/OtherPlaces.h"
#include "ui/notifications/NotificationItem.h"
#include "ui/notifications/UINotification.h"

#include <QFile>

static Ref<NotificationItem> blockedCard, discardedCard;
static QString discardedKey; // DB_Notice::UUID2 of the message on that card

// A card that tells the user about a lost right.
struct LostRight {
    OAuthController::HomeType module;
    int community;
    Ref<NotificationItem> card;
};
static QList<LostRight> lostRights;

// True if the header has the menu button, and nothing covers it.
static bool isAtMenuButton()
{
    const auto region = PageBase::Regions.find(PageBase::OnRegion);
    if (region == PageBase::Regions.end())
        return false;
    const Node *button = region->second.StatusGroup->node()->child("Menu");
    const Node *seen = Hit::at(button->mapToScene(button->boundingRect().center())).node;
    return seen && (seen == button || button->isAncestorOf(seen));
}

// The messages belong to a community and a user.
static void removeAll()
{
    for (Ref<NotificationItem> *card : {&blockedCard, &discardedCard}) {
        if (const Ref<NotificationItem> removed = std::exchange(*card, {}))
            removed->SetFade(NotificationItem::FadeEnum::FadeOut);
    }
    UIBlockedPanel::Destroy();
}

void Notices::Listen()
{
    WorkMessages::saved.add([](const QString &) { Show(); });
    Database::Synchronised.add(Show);
    SignInSignals::communityChanged.add(removeAll);
    SignInSignals::communityLost.add([](OAuthController::HomeType module, int community) {
        NotificationItem *card = UINotification::Keep(OAuthController::lostText(module, community));
        lostRights.append({module, community, card});
    });
    SignInSignals::loggedOut.add([] {
        removeAll();
        s_seen.clear();
        UINotification::Instance()->Clear();
    });
}

void Notices::Show()
{
    if (OAuthController::User().account.isEmpty())
        return; // the event was raised before the logout
    QList<Message> blocked, discarded;
    QSet<QString> reasons;
    const QList<OtherPlaces::Place> here{{DB_TableBase_rsc::I(), {}}, {DB_TableBase_ast::I(), {}}};
    for (const auto &[database, place] : here + OtherPlaces::tried()) {
        const auto read = [&] {
            for (const auto &notice : BlockedWork(*database).notices()) {
                notice->Text.prepend(place);
                (notice->Entry.isEmpty() ? discarded : blocked).append({database, notice, place});
            }
            for (const QString &entry : Outbox(*database).unsent(Outbox::State::Waiting))
                reasons.insert(database->Reasons.value(entry));
        };
        if (QFile::exists(database->DBPath) && !guarded("Reading what can't be sent", read))
            return;
    }
    showBlocked(blocked);
    closeLostRights(blocked);
    showDiscarded(discarded);
    closeOutdated(reasons);
}

void Notices::showBlocked(const QList<Message> &messages)
{
    QSet<QString> keys;
    for (const Message &message : messages)
        keys.insert(message.Notice->UUID2);
    if (UIBlockedPanel::IsOpen())
        s_seen += keys;
    UIBlockedPanel::Fill(messages);
    if (s_seen.contains(keys)) {
        if (const auto card = std::exchange(blockedCard, {}))
            card->SetFade(NotificationItem::FadeEnum::FadeOut);
        return;
    }
    const QString &place = messages[0].Place;
    const bool isOnePlace =
        std::ranges::all_of(messages, [&](const Message &message) { return message.Place == place; });
    const QString text =
        (isOnePlace ? place : QString()) + Translator::Translate("[[您有{0}筆紀錄未送出，點選查看]]")
                                               .replace("{0}", QString::number(messages.size()));
    if (blockedCard) {
        blockedCard->SetNotify(text);
    } else {
        blockedCard = UINotification::Keep(text);
        blockedCard->ClosingSwipe = NotificationItem::SwipeEnum::Any;
        blockedCard->MayAppear = isAtMenuButton;
    }
    blockedCard->OnClosed = [keys] {
        s_seen += keys;
        blockedCard = {};
    };
    blockedCard->OnClick_Notify = [] {
        UIBlockedPanel::Load();
        Show();
    };
}

// The card about blocked work takes the place of the one about a lost right, because the sheet that it opens
// names the right, too.
void Notices::closeLostRights(const QList<Message> &messages)
{
    const auto isNamed = [&](const LostRight &lost) {
        return std::ranges::any_of(messages, [&](const Message &message) {
            return message.Notice->LacksRight && message.Database->workplace.community == lost.community;
        });
    };
    const bool isShown = blockedCard || UIBlockedPanel::IsOpen();
    lostRights.removeIf([&](const LostRight &lost) {
        const bool isBack = !OAuthController::hasLost(lost.module, lost.community);
        if (lost.card && (isBack || (isShown && isNamed(lost))))
            lost.card->SetFade(NotificationItem::FadeEnum::FadeOut);
        return !lost.card || lost.card->IsLeaving();
    });
}

// Closes cards with the reason why records wait, such as photos without a free place, once these are sent or
// have another reason. A new card may list the same photos and further ones.
void Notices::closeOutdated(const QSet<QString> &reasons)
{
    for (const QString &outdated : std::exchange(s_reasons, reasons) - reasons)
        UINotification::CloseCard(outdated);
}

// One card at a time, so that each message can be read.
void Notices::showDiscarded(const QList<Message> &messages)
{
    for (const Message &message : messages) {
        if (discardedCard && message.Notice->UUID2 == discardedKey)
            discardedCard->SetNotify(message.Notice->Text); // it may list more lost photos now
    }
    if (discardedCard || messages.isEmpty())
        return;
    discardedKey = messages[0].Notice->UUID2;
    discardedCard = UINotification::Keep(messages[0].Notice->Text);
    discardedCard->OnClosed = [first = messages[0]] {
        discardedCard = {};
        BlockedWork(*first.Database).close(first.Notice->UUID2);
        Show();
    };
}
