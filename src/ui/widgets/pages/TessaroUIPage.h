#pragma once

#include "platform/input/ScrollView.h"
#include "ui/widgets/SpinnerHelper.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/buttons/UIBottomButton.h"
#include "ui/widgets/pages/IPage.h"

#include <QColor>

namespace TessaroUI {

// A scrolling column of widgets.
class UIPage : public UIBase, public IPage {
    Q_OBJECT
    Q_PROPERTY(Node *content MEMBER m_content)

public:
    static constexpr double Duration = 0.2; // seconds of the fade animation

    static UIPage *Load(std::optional<QColor> Color = {});

    Node *AddChild(Node *child, int Index = -1); // laid out once per frame, so many widgets can be added
    virtual Node *AddChild(const UIBase *child, int Index = -1) { return AddChild(child->node(), Index); }
    Node *AddChild(UIBottomButton *button) override; // placed above the content
    ScrollView *SR() const { return node()->component<ScrollView>(); }
    int ChildCount() const { return int(m_content->children().size()); }
    void Clear() override;
    void Renew(); // clears the page, but keeps the scroll position for content that is added immediately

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
