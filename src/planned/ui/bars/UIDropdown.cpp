#include "planned/ui/bars/UIDropdown.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Tweens.h"

void UIDropdown::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        SetIsOpen(!m_open);
        onClick.raise(m_open);
    });
}

QString UIDropdown::Text() const { return Graphics::text(TXT); }
void UIDropdown::SetText(const QString &text) { Graphics::setText(TXT, text); }

void UIDropdown::SetIsOpen(bool open)
{
    if (std::exchange(m_open, open) != open)
        Tweens::turn(ArrowRT, open ? 90 : -90, {.seconds = 0.25});
}
