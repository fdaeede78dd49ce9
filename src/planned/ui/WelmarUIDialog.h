#pragma once

#include "planned/ui/Question.h"

namespace Welmar::UI {

// A question above everything else. Only one can be open: further questions are ignored.
class UIDialog : public Question {
    Q_OBJECT
    Q_CLASSINFO("InTemplates", "WelmarUIDialog")
    Q_PROPERTY(Node *title MEMBER s_TitleTXT)
    Q_PROPERTY(Node *content MEMBER s_ContentTXT)

public:
    struct Arguments {
        QString Title = {}, Content = {};
        QString LeftText = {}, RightText = {};
        std::function<void()> OnClick_LeftBTN = {}, OnClick_RightBTN = {};
        std::optional<QColor> LeftTextColor = {}, RightTextColor = {};
    };
    static void Load(const Arguments &arguments);

    static UIDialog *Instance() { return s_instance.get(); }
    void DestroySelft() { leave(); }

private:
    static inline Ref<UIDialog> s_instance;

    Node *s_TitleTXT = nullptr;
    Node *s_ContentTXT = nullptr;
};

} // namespace Welmar::UI
