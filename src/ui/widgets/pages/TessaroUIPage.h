#pragma once

#include "platform/input/ScrollView.h"
#include "ui/widgets/SpinnerHelper.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/pages/IPage.h"

#include <QColor>

namespace TessaroUI {

// A column of widgets that scrolls.
class UIPage : public UIBase, public IPage {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_content)

public:
    static constexpr double Duration = 0.2; // of a fade

    static UIPage *Load(std::optional<QColor> Color = {});

    Node *AddChild(Node *child, int Index = -1); // the layout follows once a frame, however many come
    virtual Node *AddChild(const UIBase *child, int Index = -1) { return AddChild(child->node(), Index); }
    Node *AddChild(UIBottomButton *button) override; // floats over the content
    ScrollView *SR() const { return node()->component<ScrollView>(); }
    int ChildCount() const { return int(m_content->children().size()); }
    void Clear() override;
    void Renew(); // the same for what is filled again at once: people stay where they are

    // Pull to refresh.
    void INITSpinner(std::function<void()> OnLoading);
    void PlaySpinnerAction() const;
    void StopSpinner() const;

    void FadeIn() override;
    void FadeOut() override;

    QColor Color() const;
    void SetColor(const QColor &color);

    Event<> OnEnableU;
    Event<> OnDisableU;

protected:
    void onEnable() override { OnEnableU.raise(); }
    void onDisable() override { OnDisableU.raise(); }

private:
    SpinnerHelper *Spinner() const { return node()->component<SpinnerHelper>(); }

    Node *m_content = nullptr;
};

} // namespace TessaroUI
