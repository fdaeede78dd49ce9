/*
 * Labels what a page saves with a number and later tells the user what became of those entries.
 * The constructor puts the number into the database, unsent() filters the outbox by it, and
 * outcome() chooses the message from the entries left, the state of the sign-in and the recorded
 * reasons.
 */
#include "storage/sync/SavedWork.h"

#include "core/texts/Translator.h"
#include "storage/sync/SyncSession.h"

SavedWork::SavedWork(std::shared_ptr<Database> database) : database(std::move(database)), m_number(++s_count)
{
    // Needs this->, because the parameter of the same name has been moved from.
    this->database->saving = m_number;
}

QStringList SavedWork::unsent(Outbox::State state) const
{
    QStringList unsent = Outbox(*database).unsent(state);
    unsent.removeIf([this](const QString &entry) { return database->SavedWith.value(entry) != m_number; });
    return unsent;
}

QString SavedWork::outcome(bool hasFailed) const
{
    const int community = database->workplace.community;
    const bool isLost = OAuthController::hasLost(m_module, community);
    const QString lost = isLost ? OAuthController::lostText(m_module, community) : QString();
    // A closed database isn't asked for its entries; the work is reported as kept on the device.
    if (database->isClosed())
        return keptText(lost);
    if (const QStringList waiting = unsent(Outbox::State::Waiting); !waiting.isEmpty())
        return keptText(isLost ? lost : reasonFor(waiting));
    // Nothing of this page is waiting at this point, so a failure concerns older entries or the
    // download.
    if (!hasFailed || !unsent(Outbox::State::Blocked).isEmpty())
        return {};
    return Translator::Translate(Outbox(*database).hasWaiting() ? "[[已送出，但先前的紀錄尚未送出]]"
                                                                : "[[已送出，但尚未取得最新資料]]");
}

QString SavedWork::reasonFor(const QStringList &waiting) const
{
    for (const QString &entry : waiting) {
        if (database->Reasons.contains(entry))
            return database->Reasons[entry];
    }
    return database->Reasons.value({});
}

QString SavedWork::keptText(const QString &reason)
{
    if (reason.isEmpty())
        return Translator::Translate("[[已儲存在此裝置，有訊號時請點「同步」]]");
    // That text says that saving has failed.
    const bool lacksRoom = reason == Translator::Translate(SyncSession::noRoom);
    return Translator::Translate("[[已儲存在此裝置]]\n") +
           (lacksRoom ? Translator::Translate("[[裝置空間不足，請清出空間後點「同步」]]") : reason);
}
