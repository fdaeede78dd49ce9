#include "storage/sync/LoadingSignals.h"

#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "platform/net/HttpClient.h"
#include "storage/sync/SyncOutbox.h"
#include "storage/sync/SyncSession.h"

struct LoadingSignals::Page {
    std::function<void()> OnComplete;
    std::shared_ptr<Database> saved; // where something was, if it was
    Event<>::Id listener = 0;
    bool waits = true;

    void begin(const QString &text)
    {
        if (s_pages++ == 0)
            s_failure.clear();
        if (saved)
            listener = saved->OnSyncProgress.add([](auto state, const QString &text, float percent) {
                if (state == DB_TableBase::InfoState::Info)
                    progress.raise(state, text, percent);
            });
        shown.raise(Translator::Translate(text));
    }

    void end(bool leaves = false)
    {
        if (!std::exchange(waits, false))
            return;
        --s_pages;
        QString failure = s_failure;
        if (saved) {
            saved->OnSyncProgress.remove(listener);
            if (leaves || !failure.isEmpty())
                guarded("What became of a record", [&] { failure = outcome(); });
        }
        closed.raise();
        if (!failure.isEmpty())
            failed.raise(failure);
        if (const auto complete = std::exchange(OnComplete, {}))
            complete();
    }

    // What was saved is safe. Told of a failure only, people would do it again.
    QString outcome() const
    {
        if (!SyncOutbox(*saved).isEmpty())
            return Translator::Translate("[[已儲存在此裝置，將於下次同步時送出]]");
        return s_failure.isEmpty() ? QString() : Translator::Translate("[[已送出，但尚未取得最新資料]]");
    }
};

static Task frame() { co_await nextFrame(); }

void LoadingSignals::during(Task task, const QString &text, std::function<void()> OnComplete)
{
    sending({}, std::move(task), text, std::move(OnComplete));
}

void LoadingSignals::sending(std::shared_ptr<Database> database, Task task, const QString &text,
                             std::function<void()> OnComplete)
{
    const auto page = std::make_shared<Page>();
    page->OnComplete = std::move(OnComplete);
    page->saved = std::move(database);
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
    fail(Translator::Translate(SyncSession::readFailed + SyncSession::unanswered));
}
