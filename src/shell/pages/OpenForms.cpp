#include "shell/pages/OpenForms.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/TessaroUIDialog.h"

static void ask(bool isFilled, const std::function<void()> &Leave, const std::function<void()> &Stay)
{
    if (isFilled)
        TessaroUI::UIDialog::askToDelete(Translator::Translate("[[放棄已填寫的內容？]]"),
                                         Translator::Translate("[[內容尚未送出，離開後將無法復原。]]"), Leave,
                                         Stay);
    else
        Leave();
}

void OpenForms::add(const std::shared_ptr<const OpenForm> &form)
{
    std::erase_if(s_forms, [](const auto &entry) { return entry.second.expired(); });
    s_forms.emplace(PageBase::OnRegion, form);
}

bool OpenForms::isAnyIn(RegionEnum_all Region)
{
    return std::ranges::any_of(
        s_forms, [=](const auto &entry) { return entry.first == Region && !entry.second.expired(); });
}

static bool isFilled(const std::pair<const RegionEnum_all, std::weak_ptr<const OpenForm>> &entry)
{
    const auto form = entry.second.lock();
    return form && form->isFilled();
}

void OpenForms::leave(const std::function<void()> &Leave, const std::function<void()> &Stay)
{
    ask(std::ranges::any_of(s_forms, isFilled), Leave, Stay);
}

void OpenForms::leave(RegionEnum_all Region, const std::function<void()> &Leave)
{
    const auto [first, last] = s_forms.equal_range(Region);
    ask(std::any_of(first, last, isFilled), Leave, {});
}

void OpenForms::leave(const OpenForm &form, const std::function<void()> &Leave)
{
    ask(form.isFilled(), Leave, {});
}
