/*
 * Saves the records of a form and sends them, one run at a time. Run() writes through Save()
 * unless the caller has already done so, then starts the synchronisation. The completion callback
 * holds a token, and IsUnderWay() reports true for as long as that token exists.
 */
#include "shell/forms/Confirm.h"

#include "core/texts/Translator.h"
#include "platform/time/Guard.h"
#include "platform/tree/Scenes.h"
#include "shell/home/HomeController.h"
#include "shell/pages/PageBase.h"
#include "storage/sqlite/Transaction.h"
#include "storage/sync/LoadingSignals.h"
#include "ui/notifications/UINotification.h"

bool Confirm::Save(Database &database, const std::function<void()> &save)
{
    const bool saved = guarded("Saving", [&] {
        // If save() throws, commit() isn't reached, so a half-written set of records isn't
        // committed.
        Transaction together(database.connection());
        save();
        together.commit();
    });
    if (!saved)
        UINotification::Show(Translator::Translate(Failed));
    return saved;
}

bool Confirm::IsUnderWay() { return !s_underWay.expired() || Scenes::changeDue(); }

bool Confirm::Run(const Arguments &arguments)
{
    // Comes before saving, so that a second tap can't store the same records twice.
    if (IsUnderWay())
        return false;
    const SavedWork saved = arguments.Saved ? *arguments.Saved : SavedWork(arguments.Database);
    if (!arguments.Saved && !Save(*arguments.Database, arguments.Save))
        return false;
    const auto underWay = std::make_shared<bool>(); // expires with the last of its tasks
    s_underWay = underWay;
    LoadingSignals::sending(saved, arguments.Database->SyncNext(arguments.Tables), arguments.Text,
                            [underWay, OnComplete = arguments.OnComplete, page = Ref(PageBase::Viewer())] {
                                // Without `OnComplete` the pages are renewed even if the page that
                                // started the run is gone.
                                if (!OnComplete)
                                    HomeController::Renew();
                                else if (page) // null if the scene was reloaded meanwhile
                                    OnComplete();
                            });
    return true;
}
