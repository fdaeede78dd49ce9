/*
 * Loads the texts for the current language and registers their cleanup for when the app quits.
 * Prepare can be called repeatedly: it reloads after a change of language and otherwise does
 * nothing.
 */
#include "viewer/scene/DontDestroyController.h"

#include "bimkit/kit/ui_helper.h"
#include "bimkit/revit/RevitDictionary.h"
#include "core/texts/Lexical.h"
#include "core/texts/Translator.h"
#include "core/tools/Files.h"
#include "core/tools/TaskHost.h"
#include "core/tools/mPath.h"

#include <QDir>

#include <utility>

void DontDestroyController::Prepare()
{
    // INIT makes the first call load the dictionary even if the language already matches.
    if (Lexical::Instance().Lang() != Translator::Lang() || !INIT) {
        Lexical::Instance().SetLang(Translator::Lang());
        RevitDictionary::INIT();
    }
    // exchange returns the old value, so the quit handler is added only once.
    if (std::exchange(INIT, true))
        return;
    TaskHost::Instance()->_Quit.add([] {
        RevitDictionary::DestroySelf();
        Tovrin::Utility::DeleteAllFilesAndFoldersInPath(mPath::Combine(QDir::tempPath(), "PLOVA"));
        ui_corvane::ui_helper::DestroySelf();
    });
}
