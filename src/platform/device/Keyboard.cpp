#include "device/Keyboard.h"

#include "tree/Node.h"
#include "tree/Stage.h"

#include <QGuiApplication>
#include <QInputMethod>

namespace {

struct State {
    int height = 0;
    int barHeight = 0;
    Event<int> change;

    State()
    {
        QInputMethod *native = QGuiApplication::inputMethod();
        QObject::connect(native, &QInputMethod::keyboardRectangleChanged, native, [native] {
            Keyboard::setHeight(qRound(native->keyboardRectangle().height() / Stage::root()->scale()));
        });
    }
};

State &state()
{
    static State state;
    return state;
}

} // namespace

int Keyboard::height() { return state().height; }

void Keyboard::setHeight(int height)
{
    if (std::exchange(state().height, height) != height)
        state().change.raise(height);
}

Event<int> &Keyboard::onChange() { return state().change; }

void Keyboard::setBarHeight(int height) { state().barHeight = height; }

int Keyboard::covered() { return height() > 0 ? height() + state().barHeight : 0; }

Event<int> &Keyboard::onKeyDown()
{
    static Event<int> event;
    return event;
}
