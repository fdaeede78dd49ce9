/*
 * Asks before an action discards unsaved input. Forms enter s_all by their constructor and leave
 * it by their destructor, while add() also files them under the current region. The leave()
 * functions differ in which forms they test, and all end in ask(), which runs the action directly
 * or keeps it until the user answers.
 */
#include "shell/pages/OpenForms.h"

#include "core/texts/Translator.h"
#include "platform/tree/Stage.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/TessaroUIDialog.h"

using Action = std::function<void()>;

// There is only one question. If the user closes the window while it is open, it is about that from then on.
static void ask(bool isFilled, const Action &Leave, const Action &Stay = {})
{
    static Ref<TessaroUI::UIDialog> question;
    static Action leave, stay;
    if (!isFilled)
        return Leave();
    Stage::comeToFront(); // the window may be minimised while it is closed
    // If the question is still open, the earlier caller is told that its action won't happen. If
    // it was answered by leaving, an old Stay may remain here, and it is dropped without a call.
    const Action replaced = std::exchange(stay, Stay);
    leave = Leave;
    if (question) {
        if (replaced)
            replaced();
        return;
    }
    const auto answer = [](const Action &chosen) {
        // Cleared before the action runs, because the action may ask again and needs a new
        // question then.
        question = {};
        if (chosen)
            chosen();
    };
    question = TessaroUI::UIDialog::askToDelete(
        Translator::Translate("[[放棄已填寫的內容？]]"), Translator::Translate("[[離開後將無法復原。]]"),
        [answer] { answer(std::exchange(leave, {})); }, [answer] { answer(std::exchange(stay, {})); });
}

OpenForm::OpenForm() { OpenForms::s_all << this; }

OpenForm::~OpenForm() { OpenForms::s_all.remove(this); }

static int depthOf(RegionEnum_all region)
{
    const auto views = PageBase::Regions.find(region);
    return views == PageBase::Regions.end() ? 0 : views->second.StatusGroup->Depth();
}

void OpenForms::add(const std::shared_ptr<const OpenForm> &form)
{
    // Entries hold weak pointers, so those of destroyed forms are removed whenever a form is
    // added.
    std::erase_if(s_forms, [](const auto &entry) { return entry.second.form.expired(); });
    s_forms.emplace(PageBase::OnRegion, Entry{form, depthOf(PageBase::OnRegion)});
}

bool OpenForms::isFilled(const std::pair<const RegionEnum_all, Entry> &entry)
{
    const auto &[region, opened] = entry;
    const auto form = opened.form.lock();
    // A form added at depth 2 stops counting when the region is back at depth 1, even if the
    // object still exists.
    return form && depthOf(region) >= opened.depth && form->isFilled();
}

bool OpenForms::isAnyFilledIn(RegionEnum_all Region)
{
    const auto [first, last] = s_forms.equal_range(Region);
    return std::any_of(first, last, isFilled);
}

bool OpenForms::isAnyFilled() { return std::ranges::any_of(s_all, &OpenForm::isFilled); }

void OpenForms::leave(const Action &Leave, const Action &Stay) { ask(isAnyFilled(), Leave, Stay); }

void OpenForms::leave(RegionEnum_all Region, const Action &Leave) { ask(isAnyFilledIn(Region), Leave); }

void OpenForms::leave(const OpenForm &form, const Action &Leave, const Action &Stay)
{
    ask(form.isFilled(), Leave, Stay);
}
