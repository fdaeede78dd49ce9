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

    static inline const QString DefaultTouchID = "@ui_bim"; // stands for no widget
    static const QHash<QString, QColor> ColorBox;

    // Creates a widget without a parent from the template "ui_bim/" + its class. Null if the id is already
    // registered.
    template<class T> static T *Load(const QString &ui_id)
    {
        if (ui_bim::LibID.contains(ui_id))
            return nullptr;
        Templates::know<T>();
        T *widget = Load(Templates::nameOf<T>())->template component<T>();
        widget->ui_id = ui_id;
        return widget;
    }
    static Node *Load(const QString &Path); // creates a part of a widget; null if there is no such template

    static Sprite LoadSprite(const QString &Name);
    static Sprite LoadSprite(EnumICON icon) { return LoadSprite(toString(icon)); }
    static void DestroySelf(); // frees the cached sprites when the app quits

    static bool IsTrue(const QString &str);
    static QString GetCulture();                  // locale of the viewer's language: "zh-TW"
    static QString Weekday(const DateTime &time); // short name in the viewer's language: "Mon"
};

} // namespace ui_corvane
