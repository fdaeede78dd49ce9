#pragma once

#include "bimkit/kit/EnumICON.h"
#include "bimkit/kit/ui_bim.h"
#include "platform/graphics/Sprite.h"
#include "platform/tree/Templates.h"

#include <QColor>

class DateTime;

namespace ui_corvane {

class ui_helper {
public:
    using EnumICON = ui_corvane::EnumICON;

    static inline const QString DefaultTouchID = "@ui_bim"; // nobody is touched
    static const QHash<QString, QColor> ColorBox;

    // A new widget from the template "ui_bim/" + its class, without a parent; null when the id is taken.
    template<class T> static T *Load(const QString &ui_id)
    {
        if (ui_bim::LibID.contains(ui_id))
            return nullptr;
        Templates::know<T>();
        T *widget = Load(Templates::nameOf<T>())->template component<T>();
        widget->ui_id = ui_id;
        return widget;
    }
    static Node *Load(const QString &Path); // a part of a widget; null when there is no such template

    static Sprite LoadSprite(const QString &Name);
    static Sprite LoadSprite(EnumICON icon) { return LoadSprite(toString(icon)); }
    static void DestroySelf(); // forgets the sprites, when the app quits

    static bool IsTrue(const QString &str);
    static QString GetCulture();                  // for dates
    static QString Weekday(const DateTime &time); // "Mon", in that culture
};

} // namespace ui_corvane
