/*
 * Runs a task behind a loading panel and decides when the panel closes. open() puts one wait into
 * a shared Page, announces it, and starts both the work and wait(), which ends the page once the
 * work is finished or the server stays silent. The user may end it sooner through the function
 * raised with `leavable`. Errors passed to fail() meanwhile go into one text shared by the waiting
 * pages, which Page::end() reports after closing.
 */
#include "storage/sync/LoadingSignals.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "storage/database/Database.h"
#include "storage/sync/SavedWork.h"
#include "storage/sync/SyncSession.h"

struct LoadingSignals::Page {
    std::function<void()> OnComplete;
    std::shared_ptr<Database> database = {}; // the database that is synchronised, or null
    std::optional<SavedWork> saved = {};     // what the page has saved there: see sending()
    Subscription listener = {};
    bool waits = true;

    void begin(const QString &text)
    {
        // Only a page that opens while no other waits clears the error: the count going from 0 to
        // 1 does, from 1 to 2 doesn't.
        if (s_pages++ == 0)
            s_failure.clear();
        if (database)
            listener = database->OnSyncProgress.subscribe([](auto state, const QString &text, float percent) {
                if (state == DB_TableBase::InfoState::Info)
                    progress.raise(text, percent);
            });
        shown.raise(Translator::Translate(text));
    }

    void end(bool leaves = false)
    {
        // wait() and the user can both get here. Only the first call counts, or `s_pages` would
        // drop twice for one page.
        if (!std::exchange(waits, false))
            return;
        --s_pages;
        // Copied before any event is raised, because a handler may open a new page, whose begin()
        // clears `s_failure`.
        QString failure = s_failure;
        listener = {};
        if (saved && (leaves || !failure.isEmpty() || database->isClosed()))
            guarded("What became of a record", [&] { failure = saved->outcome(!failure.isEmpty()); });
        closed.raise();
        if (!failure.isEmpty())
            failed.raise(failure);
        if (const auto complete = std::exchange(OnComplete, {}))
            complete();
    }
};

static Task frame() { co_await nextFrame(); }

void LoadingSignals::during(Task task, const QString &text, std::function<void()> OnComplete,
                            std::shared_ptr<Database> database)
{
    open({std::move(OnComplete), std::move(database)}, std::move(task), text);
}

void LoadingSignals::sending(const SavedWork &saved, Task task, const QString &text,
                             std::function<void()> OnComplete)
{
    saved.database->saving = 0; // the synchronisation may save further entries
    open({std::move(OnComplete), saved.database, saved}, std::move(task), text);
}

void LoadingSignals::open(Page waiting, Task task, const QString &text)
{
    const auto page = std::make_shared<Page>(std::move(waiting));
    page->begin(text);
    leavable.raise([page] { TaskHost::DoAndWait(frame(), [page] { page->end(true); }); });
    TaskHost::Instance()->start(wait(page, TaskHost::Instance()->start(std::move(task))));
}

Task LoadingSignals::wait(std::shared_ptr<Page> page, TaskHandle task)
{
    const bool answers = co_await HttpClient::attend(task);
    if (!answers)
        failWithoutServer();
    if (!answers || task.finished())
        page->end();
}

void LoadingSignals::fail(const QString &text)
{
    if (s_pages > 0 && s_failure.isEmpty())
        s_failure = text;
}

void LoadingSignals::failWithoutServer()
{
    fail(Translator::Translate(OAuthController::SilenceText(SyncSession::readFailed)));
}
