#include "planned/capture/ResizeWin.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"

ResizeWin *ResizeWin::Load(double Min, double Max, double Value, Node *Parent, const Action &Callback,
                           bool WholeNumbers, ModeEnum Mode, std::optional<QColor> Color,
                           const Action &OnValueChanged)
{
    auto *window = Templates::load<ResizeWin>("VYCamera/ResizeWin");
    window->node()->setParentNode(Parent);
    Slider *slider = window->m_slider;
    slider->setRange(Min, Max);
    if (WholeNumbers)
        slider->setDecimals(0);
    slider->setValue(Value);
    if (Color) {
        Graphics::setColor(window->TXT, *Color);
        Graphics::setColor(window->CircleRT, *Color);
    }
    window->TXT->setActive(Mode == ModeEnum::Text);
    window->CircleRT->setActive(Mode == ModeEnum::Circle);
    window->show(slider->value());
    slider->onValueChanged.add([window, OnValueChanged](double value) {
        window->show(value);
        if (OnValueChanged)
            OnValueChanged(value);
    });
    window->node()->component<Button>()->onClick.add([window, Callback] {
        if (Callback)
            Callback(window->m_slider->value());
        window->node()->destroy();
    });
    return window;
}

void ResizeWin::show(double size) const
{
    if (TXT->active())
        Graphics::setFontSize(TXT, int(size));
    else
        CircleRT->setSizeDelta({size, size});
}
