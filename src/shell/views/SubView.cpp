/*
 * Opens a new page level through PageBase and places the content and the optional strips in it. A
 * missing strip gets height 0.
 */
#include "shell/views/SubView.h"

#include "core/texts/Translator.h"
#include "shell/pages/PageBase.h"

using TessaroUI::UIBox;

void SubView::open(const Arguments &arguments)
{
    PageBase::MoveNext(Translator::Translate(arguments.Title), arguments.Head ? arguments.HeadHeight : 0,
                       arguments.Tabs ? UIBox::Height163 : 0, 0, arguments.OnBack);
    // Read after MoveNext, so that the widgets go into the new view.
    const PageBase::UIViewGroup &views = PageBase::Target();
    views.StatusGroup->ShowButton({});
    if (arguments.Head)
        views.Row0->AddChild(arguments.Head);
    if (arguments.Tabs)
        views.Row1->AddChild(arguments.Tabs);
    views.PageGroup->AddChild(arguments.Content);
    PageBase::FillNullItem();
}
