#include "stock/views/RecordView.h"

#include "core/texts/Translator.h"
#include "shell/views/SubPage.h"

TessaroUI::UIPage *RecordView::open(const QString &Title, const UIInfo::Arguments &head,
                                    std::function<void()> OnBack)
{
    PageBase::MoveNext(Translator::Translate(Title), TessaroUI::UIBox::Height255, 0, {}, std::move(OnBack));
    PageBase::Target().StatusGroup->ShowButton({});
    PageBase::Target().Row0->AddChild(UIInfo::Load(head));
    auto *page = TessaroUI::UIPage::Load();
    PageBase::Target().PageGroup->AddChild(page);
    PageBase::FillNullItem();
    return page;
}
