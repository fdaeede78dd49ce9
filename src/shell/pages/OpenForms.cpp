#include "shell/pages/OpenForms.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"
#include "ui/widgets/TessaroUIDialog.h"

static TessaroUI::UIDialog *ask(bool isFilled, const std::function<void()> &Leave,
                                const std::function<void()> &Stay)
{
    if (isFilled)
        return TessaroUI::UIDialog::askToDelete(Translator::Translate("[[放棄已填寫的內容？]]"),
                                                Translator::Translate("[[內容尚未送出，離開後將無法復原。]]"),
                                                Leave, Stay);
    Leave();
    return nullptr;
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
    std::erase_if(s_forms, [](const auto &entry) { return entry.second.form.expired(); });
    s_forms.emplace(PageBase::OnRegion, Entry{form, depthOf(PageBase::OnRegion)});
}

bool OpenForms::isFilled(const std::pair<const RegionEnum_all, Entry> &entry)
{
    const auto &[region, opened] = entry;
    const auto form = opened.form.lock();
    return form && depthOf(region) >= opened.depth && form->isFilled();
}

bool OpenForms::isAnyFilledIn(RegionEnum_all Region)
{
    const auto [first, last] = s_forms.equal_range(Region);
    return std::any_of(first, last, isFilled);
}

TessaroUI::UIDialog *OpenForms::leave(const std::function<void()> &Leave, const std::function<void()> &Stay)
{
    return ask(std::ranges::any_of(s_all, &OpenForm::isFilled), Leave, Stay);
}

void OpenForms::leave(RegionEnum_all Region, const std::function<void()> &Leave)
{
    ask(isAnyFilledIn(Region), Leave, {});
}

void OpenForms::leave(const OpenForm &form, const std::function<void()> &Leave)
{
    ask(form.isFilled(), Leave, {});
}
