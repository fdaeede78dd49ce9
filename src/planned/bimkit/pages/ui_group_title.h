#pragma once

#include "planned/bimkit/pages/ui_group.h"
#include "platform/data/DateTime.h"

namespace ui_corvane {

// A group below a label and a time.
class ui_group_title : public ui_group {
    Q_OBJECT
    Q_PROPERTY(ui_corvane::ui_fix_text *left MEMBER LeftTimeTxt)
    Q_PROPERTY(ui_corvane::ui_fix_text *right MEMBER RightTimeTxt)

public:
    QString TimeLable() const { return LeftTimeTxt->text(); }
    void SetTimeLable(const Caption &caption, std::optional<FOCUS> Focus = {})
    {
        LeftTimeTxt->SetText(caption, Focus);
    }
    DateTime Time() const { return m_time; }
    void SetTime(const DateTime &time);
    void SetTimeText(const QString &text) { RightTimeTxt->SetText(text); } // instead of a time

    struct Attribute : ui_group::Attribute {
        using Group = ui_group_title;
        using Focus = std::optional<FOCUS>;
        static AttributeOption Time(const DateTime &time) { return {33, &Group::SetTime, time}; }
        static AttributeOption Time(const QString &text) { return {34, &Group::SetTimeText, text}; }
        static AttributeOption TimeLable(const QString &text, Focus Focus = {})
        {
            return {35, &Group::SetTimeLable, Caption(text), Focus};
        }
        static AttributeOption TimeLable(Words word, Focus Focus = {})
        {
            return {36, &Group::SetTimeLable, Caption(word), Focus};
        }
    };

private:
    ui_fix_text *LeftTimeTxt = nullptr, *RightTimeTxt = nullptr;
    DateTime m_time;
};

} // namespace ui_corvane
