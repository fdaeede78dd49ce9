#pragma once

#include <QObject>

#include <functional>

namespace ui_corvane {

// An option of a widget. Each class of the kit defines a function for each of its options, with the option's
// code, the member that it sets and the arguments:
//     static AttributeOption isVisible(bool show) { return {17, &ui_nest::SetIsVisible, show}; }
// The member is a method to call, an event that gets another listener, or a field.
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

// Converts a member of a base class for use in an option of Widget.
template<class Widget, class Base, class Member> constexpr Member Widget::*in(Member Base::*member)
{
    return member;
}

} // namespace ui_corvane
