#pragma once

#include "planned/ui/Question.h"
#include "ui/notifications/WelmarUIBase.h"

namespace UIPemblo {

// A strip at the lower edge of the screen, which covers the page. It contains widgets of the viewer, a cancel
// button and a confirm button. The callbacks of the buttons can still read the widgets.
class UIFilter : public Question {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER s_ContentRT)

public:
    struct Arguments {
        QString LeftText = {}, RightText = {};
        std::optional<QColor> LeftColor = {}, RightColor = {};
        std::function<void()> OnClick_LeftBTN = {}, OnClick_RightBTN = {};
        bool InteractableLeftBTN = true, InteractableRightBTN = true;
    };
    static UIFilter *Load(const Arguments &arguments); // null if one is already open

    void AddChild(const Welmar::UI::UIBase *Child, std::optional<int> Index = {});

    bool InteractableLeft() const;
    void SetInteractableLeft(bool interactable);
    bool InteractableRight() const;
    void SetInteractableRight(bool interactable);

private:
    static inline Ref<UIFilter> s_instance;

    Node *s_ContentRT = nullptr;
};

} // namespace UIPemblo
