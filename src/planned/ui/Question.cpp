#include "planned/ui/Question.h"

#include "platform/graphics/Label.h"
#include "platform/input/Button.h"
#include "platform/input/CanvasGroup.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"

void Question::onCreate()
{
    const auto listen = [this](const Node *button, const std::function<void()> &action) {
        button->component<Button>()->onClick.add([this, &action] {
            if (const auto answer = action)
                answer();
            leave();
        });
    };
    listen(m_left, OnClick_CancelBTN);
    listen(m_right, OnClick_OKBTN);
}

void Question::ask(const Answer &left, const Answer &right)
{
    const auto show = [](const Node *button, const Answer &answer) {
        Label *label = Graphics::label(button);
        if (!answer.Text.isEmpty())
            label->setText(answer.Text);
        if (answer.Color)
            label->setColor(*answer.Color);
    };
    show(m_left, left);
    show(m_right, right);
    OnClick_CancelBTN = left.OnClick;
    OnClick_OKBTN = right.OnClick;
    node()->setParentNode(Stage::root());
}

void Question::leave()
{
    auto *group = node()->component<CanvasGroup>();
    group->setInteractable(false);
    group->fade(0, {.seconds = 0.2, .done = [this] { node()->destroy(); }});
}
