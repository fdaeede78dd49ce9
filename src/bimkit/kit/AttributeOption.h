#pragma once

#include <QObject>

#include <functional>

namespace ui_corvane {

// One setting of a widget. Each class of the kit lists its own as builders, a line each with the option's
// code, what it acts on and the arguments:
//     static AttributeOption isVisible(bool show) { return {17, &ui_nest::SetIsVisible, show}; }
// What it acts on is an operation, an event that gets one more listener, or a field.
struct AttributeOption {
    template<class Member, class Widget, class... Arguments>
    AttributeOption(int type, Member Widget::*member, Arguments... arguments)
        : type(type), owner(&Widget::staticMetaObject),
          apply([member, ... arguments = std::move(arguments)](void *target) {
              auto &widget = *widgetAt<Widget>(target);
              if constexpr (std::is_function_v<Member>)
                  (widget.*member)(arguments...);
              else if constexpr (requires { (widget.*member).add(arguments...); })
                  (widget.*member).add(arguments...);
              else
                  widget.*member = (arguments, ...);
          })
    {}

    int type;
    const QMetaObject *owner; // the class whose option it is
    std::function<void(void *)> apply;

    QString className() const { return QString(owner->className()).section("::", -1); }

private:
    template<class Widget> static Widget *widgetAt(void *target)
    {
        if constexpr (std::is_base_of_v<QObject, Widget>)
            return static_cast<Widget *>(static_cast<QObject *>(target));
        else
            return static_cast<Widget *>(target);
    }
};

using AttributeOptions = QList<AttributeOption>;

// For an option of Widget that acts on a member of a class below it.
template<class Widget, class Base, class Member> constexpr Member Widget::*in(Member Base::*member)
{
    return member;
}

} // namespace ui_corvane
