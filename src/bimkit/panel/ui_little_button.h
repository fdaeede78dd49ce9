/*
 * A button made of an icon, a click event and a badge that exists only while its number is
 * enabled.
 */
#pragma once

#include "bimkit/kit/ui_bim.h"
#include "platform/graphics/Sprite.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A small button with an icon and an optional number.
class ui_little_button : public ui_bim {
    Q_OBJECT

public:
    Event<> OnClick;
    void RemoveAllListeners() override { OnClick.clear(); }

    Sprite sprite() const;
    void SetSprite(const Sprite &sprite);
    QString num() const { return m_num; }
    // Works without a badge too; the number then appears once SetEnableText(true) loads one.
    void SetNum(const QString &num);
    // There is no separate flag: the badge itself tells whether the number is shown.
    bool EnableText() const { return bool(m_badge); }
    void SetEnableText(bool enable);

    struct Attribute : ui_bim::Attribute {
        static AttributeOption EnableText(bool on) { return {100, &ui_little_button::SetEnableText, on}; }
        static AttributeOption num(const QString &num) { return {101, &ui_little_button::SetNum, num}; }
        static AttributeOption OnClick(const std::function<void()> &Action)
        {
            return {102, &ui_little_button::OnClick, Action};
        }
        static AttributeOption sprite(const Sprite &sprite)
        {
            return {103, &ui_little_button::SetSprite, sprite};
        }
    };

protected:
    void onCreate() override;

private:
    Node *icon() const;

    // Loaded by SetEnableText and placed under the icon's node.
    Ref<Node> m_badge;
    QString m_num;
};

} // namespace ui_corvane
