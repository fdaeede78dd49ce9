#pragma once

#include "platform/input/Slider.h"

#include <QColor>

#include <optional>

// A small window to select the size of a text or point.
class ResizeWin : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *text MEMBER TXT)
    Q_PROPERTY(Node *circle MEMBER CircleRT)
    Q_PROPERTY(Slider *slider MEMBER m_slider)

public:
    enum class ModeEnum { Text = 0, Circle = 1 };
    using Action = std::function<void(double)>;

    // A tap on the window calls Callback with the size and closes it.
    static ResizeWin *Load(double Min, double Max, double Value, Node *Parent, const Action &Callback,
                           bool WholeNumbers, ModeEnum Mode, std::optional<QColor> Color = {},
                           const Action &OnValueChanged = {});

private:
    void show(double size) const;

    Node *TXT = nullptr;
    Node *CircleRT = nullptr;
    Slider *m_slider = nullptr;
};
