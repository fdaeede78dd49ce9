/*
 * Gives the steps of a synchronisation their access to the database and the server, and reports
 * progress and errors for them. Steps reach the database through database(), which throws a
 * SyncEnd once it is closed; the reporting methods use m_database directly, so that they still
 * work then. A silent server leads from signIn() or send() to endWithoutServer(), which reports
 * the failure before it throws. The first failure is kept until finish(), which ends with its
 * text.
 */
#include "storage/sync/SyncSession.h"

#include "core/net/ServerCommunicator.h"
#include "core/settings/MainSetting.h"
#include "core/texts/Translator.h"
#include "core/tools/Debug2.h"
#include "platform/net/HttpClient.h"
#include "storage/database/PendingUpload.h"
#include "storage/outbox/BlockedWork.h"
#include "storage/sqlite/SQLiteException.h"
#include "storage/sync/LoadingSignals.h"
#include "storage/sync/SyncForm.h"

SyncSession::SyncSession(std::shared_ptr<Database> database) : m_database(std::move(database))
{
    // Removes what an earlier session left as the reason for failures outside attempt(), where
    // m_entry is empty.
    m_database->Reasons.remove({});
}

Database &SyncSession::database() const
{
    if (m_database->isClosed())
        throw SyncEnd("The database was closed");
    return *m_database;
}

Task SyncSession::signIn(OAuthController::ResidentsMode residents, QString failure)
{
    endIfClosed();
    bool isHeard = co_await OAuthController::TryRenew();
    endIfClosed();
    // The back ends are asked only if the renewal got a response, and all of them must respond.
    // Otherwise, both cases end in the same way below.
    if (isHeard)
        isHeard = (co_await OAuthController::LoginRSC({}, residents)).all;
    endIfClosed();
    if (!isHeard)
        endWithoutServer(failure);
}

Tovrin::ServerCommunicator SyncSession::request(const QString &route) const
{
    return {route, database().remote_server, database().workplace};
}

Task SyncSession::send(Tovrin::ServerCommunicator &request, QString failure)
{
    endIfClosed();
    // Both values are copied, because raise() changes m_shownPercent with each call and the parts
    // would add up. With begin 0.4 and share 0.2, half of the upload shows 0.5.
    const float begin = m_shownPercent, share = requestShare;
    request.OnUpload = [this, begin, share](float part) {
        raise(State::Info, m_lastText, begin + share * part);
    };
    // Exists only for requests that change something, and until this coroutine ends, even by an
    // exception. waitForEarlier() lets later work wait for it.
    std::optional<PendingUpload> upload;
    if (!request.IsReadOnly)
        upload.emplace(database());
    co_await request.Request();
    endIfClosed();
    endIfSilent(request, failure);
}

void SyncSession::endIfSilent(const Tovrin::ServerCommunicator &request, const QString &failure)
{
    m_hasStatus = request.HasStatus;
    if (request.NoServer)
        endWithoutServer(failure, request.IsReadOnly);
}

TaskOf<bool> SyncSession::post(Tovrin::ServerCommunicator &request, float share)
{
    request.AddHeader("Authorization", "Bearer " + OAuthController::Token().access_token);
    requestShare = share;
    co_await send(request, sendFailed);
    requestShare = 0;
    // False means that the server responded but didn't accept the entry. Without a response,
    // send() has already thrown.
    co_return SyncForm::isAccepted(request);
}

// Pages that wait for this synchronisation give up if a read-only request has failed, because it was repeated
// for them on a new connection (HttpClient::hurry). Other requests aren't repeated, so their failure may only
// concern an old connection.
void SyncSession::endWithoutServer(const QString &failure, bool wasReadOnly)
{
    if (wasReadOnly)
        m_database->foundNoServer();
    // Must come before reportFailure(), which reads it to decide whether the entry gets a reason.
    m_hasStatus = HttpClient::distrusts(MainSetting::Remote_Server());
    reportFailure(OAuthController::SilenceText(failure));
    throw SyncEnd("There is no server");
}

void SyncSession::showProgress(const QString &text, float percent, const QVariantList &arguments)
{
    // Translated before the arguments are filled in, because the text with its placeholders is the
    // key. "{0}/{1}" with 3 and 12 then becomes "3/12".
    QString shown = Translator::Translate(text);
    for (int i = 0; i < arguments.size(); ++i)
        shown.replace('{' + QString::number(i) + '}', arguments[i].toString());
    m_lastText = shown;
    raise(State::Info, shown, percent);
}

void SyncSession::fail(const QString &text) { reportFailure(OAuthController::FailureText(text)); }

void SyncSession::failToSend(const Tovrin::ServerCommunicator &request)
{
    // If blockRefused() takes care of the refusal, nothing is reported and the run doesn't count
    // as failed.
    if (!SyncForm::isRefused(request) ||
        !BlockedWork(database()).blockRefused(m_entry, SyncForm::reasonIn(request)))
        fail(request.IsTooLarge ? tooLarge : sendFailed);
}

void SyncSession::fail(const std::exception &error, const QString &text)
{
    Debug2::LogWarning(error.what());
    const auto *refused = dynamic_cast<const SQLiteException *>(&error);
    if (refused && refused->lacksRoom())
        reportFailure(noRoom);
    else
        fail(text);
}

void SyncSession::reportFailure(const QString &text)
{
    const QString shown = Translator::Translate(text);
    // Without a status, the entry is still listed, but with an empty reason.
    m_database->Reasons[m_entry] = m_hasStatus ? shown : QString();
    m_database->HasFailed |= !onlySends;
    // isNull() is the mark for "no failure yet", also in hasFailed() and finish(), so the
    // translated text must not be a null string.
    if (m_firstFailure.isNull()) {
        m_firstFailure = shown;
        if (!onlySends)
            LoadingSignals::fail(shown);
    }
    raise(State::Error, shown, 0);
}

void SyncSession::finish()
{
    // A run that ended because the database was closed must not report success.
    if (m_database->isClosed() && m_firstFailure.isNull()) {
        m_firstFailure = Translator::Translate(readFailed);
        raise(State::Error, m_firstFailure, 0);
    }
    // Raised after errors too, then with the first failure as its text, because listeners wait for
    // this state as the end.
    raise(State::Success, m_firstFailure.isNull() ? Translator::Translate("[[同步完成]]") : m_firstFailure,
          1);
}

void SyncSession::raise(State state, const QString &text, float percent)
{
    // A positive value is remembered, a negative one stands for the remembered one, and 0 is shown
    // without being remembered. After 0.3 and an error with 0, a call with -1 shows 0.3 again.
    if (percent > 0)
        m_lastPercent = percent;
    else if (percent < 0)
        percent = m_lastPercent;
    m_shownPercent = percent;
    Debug2::Log(text);
    m_database->OnSyncProgress.raise(state, text, percent);
}
