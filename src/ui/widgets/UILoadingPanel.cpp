#include "widgets/UILoadingPanel.h"

#include "TaskHost.h"
#include "time/Tweens.h"
#include "tree/Graphics.h"
#include "tree/Stage.h"

UILoadingPanel *UILoadingPanel::Instance()
{
    if (!s_instance) {
        s_instance = UIBase::Load<UILoadingPanel>();
        s_instance->node()->setParentNode(Stage::root());
    }
    return s_instance.get();
}

QString UILoadingPanel::TextInfo() { return Graphics::text(Instance()->TextInfoTXT); }

void UILoadingPanel::SetTextInfo(const QString &text) { Graphics::setText(Instance()->TextInfoTXT, text); }

void UILoadingPanel::KillSelf(float Delay, std::function<void()> OnKilled)
{
    if (!s_instance)
        return;
    const auto kill = [OnKilled = std::move(OnKilled)] {
        if (s_instance)
            s_instance->node()->destroyNow();
        if (OnKilled)
            OnKilled();
    };
    if (Delay > 0)
        Tweens::after(TaskHost::Instance()->node(), Delay, kill);
    else
        kill();
}
