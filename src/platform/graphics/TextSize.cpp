/*
 * Measures texts and reports later changes of their size. width() and height() settle a label
 * before they read it, while one shared Watch passes Qt's changes of implicit size on to the
 * listener. Changes that arrive while a label is settling are not passed on.
 */
#include "platform/graphics/TextSize.h"

#include "platform/graphics/Label.h"

#include <private/qquickitem_p.h>
#include <private/qquicktextedit_p.h>
#include <private/qquicktextinput_p.h>

namespace {

class Watch : public QQuickItemChangeListener {
public:
    TextSize::Listener listener = nullptr;

private:
    void itemImplicitWidthChanged(QQuickItem *text) override { tell(text, true); }
    void itemImplicitHeightChanged(QQuickItem *text) override { tell(text, false); }
    void tell(const QQuickItem *text, bool inWidth) const
    {
        if (const auto *label = qobject_cast<const Label *>(text); label && label->settling())
            return; // its first size; none was measured before
        listener(text, inWidth);
    }
};

// Adding and removing the listener should name the same changes; these two match the functions
// that Watch overrides.
constexpr auto watched = QQuickItemPrivate::ImplicitWidth | QQuickItemPrivate::ImplicitHeight;

Watch &theWatch()
{
    static auto *watch = new Watch; // never destroyed: texts still use it while the program ends
    return *watch;
}

void settle(QQuickItem *text)
{
    if (auto *label = qobject_cast<Label *>(text))
        label->settle();
}

} // namespace

bool TextSize::isText(const QQuickItem *item)
{
    // Also false for null, so unwatch() does nothing without a graphic and watch() just stores the
    // listener.
    return qobject_cast<const QQuickText *>(item) || qobject_cast<const QQuickTextEdit *>(item) ||
           qobject_cast<const QQuickTextInput *>(item);
}

double TextSize::width(QQuickItem *text)
{
    settle(text);
    const auto *label = qobject_cast<const Label *>(text);
    if (label && label->textFormat() == Label::StyledText && label->text().contains('\n'))
        return label->widestLine(); // Qt returns the sum of all lines as width
    // A width of 50.2 becomes 51; rounding down would leave too little room for the text.
    return std::ceil(text->implicitWidth());
}

double TextSize::widestWord(QQuickItem *text)
{
    const auto *label = qobject_cast<const Label *>(text);
    return label ? label->widestWord() : 0;
}

double TextSize::height(QQuickItem *text)
{
    settle(text);
    // Reads the stored height of a label, because implicitHeight() would break the text into lines again.
    const bool isBroken = qobject_cast<QQuickText *>(text);
    return std::ceil(isBroken ? QQuickItemPrivate::get(text)->implicitHeight : text->implicitHeight());
}

void TextSize::watch(QQuickItem *graphic, Listener listener)
{
    // Replaces the listener for texts that are already watched, too. It is set before the text is
    // added, so that tell() finds it at the first change.
    theWatch().listener = listener;
    if (isText(graphic))
        QQuickItemPrivate::get(graphic)->addItemChangeListener(&theWatch(), watched);
}

void TextSize::unwatch(QQuickItem *graphic)
{
    if (isText(graphic))
        QQuickItemPrivate::get(graphic)->removeItemChangeListener(&theWatch(), watched);
}
