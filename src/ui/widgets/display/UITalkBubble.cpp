/*
 * Builds a message from a left or right template and lets the user delete it after a question. The
 * delete action decides both the side and whether the button is connected, so a bubble without one
 * never asks.
 */
#include "ui/widgets/display/UITalkBubble.h"

#include "core/texts/Translator.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/Cat.h"
#include "ui/widgets/TessaroUIDialog.h"
#include "ui/widgets/display/UITag.h"
#include "ui/widgets/display/UIThumbViewer.h"

UITalkBubble *UITalkBubble::Load(const Arguments &arguments)
{
    auto *bubble = UIBase::Load<UITalkBubble>(arguments.OnClick_DelBTN ? "R" : "L");
    Graphics::setText(bubble->TitleTXT, arguments.Title);
    Graphics::setText(bubble->ContentTXT, arguments.Content);
    if (arguments.OnClick_DelBTN) {
        const Node *button = bubble->TitleTXT->parentNode()->child("DelBTN");
        button->component<Button>()->onClick.add(
            [bubble, action = arguments.OnClick_DelBTN] { bubble->askToDelete(action); });
    }
    for (const QString &tag : arguments.Tags)
        UITag::Load(tag)->setParentNode(bubble->m_tags);
    // Set in both cases, so the template's own state doesn't matter.
    bubble->m_tags->setActive(!arguments.Tags.isEmpty());
    return bubble;
}

void UITalkBubble::askToDelete(const std::function<void()> &OnClick_DelBTN)
{
    // The bubble can be gone before the user answers, or be destroyed by the action itself. The
    // reference is therefore tested only after the action has run.
    const auto remove = [self = Ref(this), OnClick_DelBTN] {
        OnClick_DelBTN();
        if (self)
            self->node()->destroy();
    };
    TessaroUI::UIDialog::askToDelete(Translator::Translate("[[刪除留言]]?"),
                                     Translator::Translate("[[這筆資料將會遭到刪除]]"), remove);
}

void UITalkBubble::AddChild(const UIThumbViewer *photos)
{
    photos->SR()->content()->component<Cat>()->Set({.PaddingLeft = 0, .PaddingRight = 0});
    photos->node()->setParentNode(BubbleRT);
}
