/*
 * Runs the single loading panel through static methods. Most of them go through Instance(), which
 * creates the panel under the stage root when there is none, whereas KillSelf() and ShownAbove()
 * test s_instance and don't open one. Progress of a followed database arrives in
 * DB_TableBase_OnSyncProgress() and goes on to ShowProgress(), which moves the bar, protects an
 * error text and closes the panel on success.
 */
#include "ui/widgets/UILoadingPanel.h"

#include "core/signin/OAuthController.h"
#include "core/texts/Translator.h"
#include "core/tools/TaskHost.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Stage.h"
#include "platform/tree/Tweens.h"
#include "storage/database/Database.h"
#include "storage/queries/db_inter.h"
#include "ui/notifications/UINotification.h"
#include "ui/scaling/Extensions.h"

// The keys are compared by ownership, so they stay in a valid order even after a database has
// expired, and they don't keep it alive.
static std::map<std::weak_ptr<Database>, Subscription, std::owner_less<>> followed;

UILoadingPanel *UILoadingPanel::Instance()
{
    if (!s_instance) {
        s_instance = UIBase::Load<UILoadingPanel>();
        s_instance->node()->setParentNode(Stage::root());
    }
    return s_instance.get();
}

void UILoadingPanel::onCreate()
{
    CloseBTN->component<Button>()->onClick.add([this] { close(); });
    m_screen->onClick.add([this] { close(); });
}

void UILoadingPanel::close()
{
    // The listeners are called first, because OnClosed is a member of the panel that KillSelf()
    // destroys.
    OnClosed.raise();
    KillSelf();
}

Event<>::Id UILoadingPanel::AddListenerClosed(std::function<void()> OnClick)
{
    Instance()->CloseBTN->setActive(true);
    return Instance()->OnClosed.add(std::move(OnClick));
}

// Reading the text also opens the panel if there is none.
QString UILoadingPanel::TextInfo() { return Graphics::text(Instance()->TextInfoTXT); }

void UILoadingPanel::SetTextInfo(const QString &text)
{
    Graphics::setText(Instance()->TextInfoTXT, text);
    Instance()->m_failed = false;
}

float UILoadingPanel::Percent01() { return float(Instance()->m_fillBar->anchorMax().x()); }

void UILoadingPanel::SetPercent01(float percent)
{
    const double part = double(std::clamp(percent, 0.f, 1.f));
    const UILoadingPanel *panel = Instance();
    Node *label = panel->PercentInfoTXT;
    label->setAnchorMin({part, 1});
    label->setAnchorMax({part, 1});
    // For 0.256 the label reads 25.6% and sits at the end of the bar. A value of 1.3 is clamped to
    // 1 and reads 100.0%.
    Graphics::setText(label, part > 0 ? QString::number(part * 100, 'f', 1) + '%' : QString());
    panel->m_fillBar->setAnchorMax({part, 1});
}

float UILoadingPanel::ShownAbove()
{
    if (!s_instance)
        return 0;
    const Node *pipe = s_instance->m_fillBar->parentNode()->parentNode();
    return Extensions::ToPoint(float(pipe->y() + pipe->height()));
}

void UILoadingPanel::KillSelf(float Delay, std::function<void()> OnKilled)
{
    if (!s_instance)
        return;
    const auto kill = [panel = s_instance, OnKilled = std::move(OnKilled)] {
        if (panel)
            panel->node()->destroyNow();
        // This is called even if the panel has already gone during the delay.
        if (OnKilled)
            OnKilled();
    };
    // The timer runs on the node of the task host, not on the panel, so closing the panel early
    // doesn't take the timer with it.
    if (Delay > 0)
        Tweens::after(TaskHost::Instance()->node(), double(Delay), kill);
    else
        kill();
}

void UILoadingPanel::KillWhenTouched(std::function<void()> OnKilled)
{
    // As a listener, OnKilled is called before the panel is destroyed; KillSelf() calls it
    // afterwards.
    AddListenerClosed(std::move(OnKilled));
    Instance()->m_screen->setInteractable(true);
}

void UILoadingPanel::ShowProgress(DB_TableBase::InfoState state, const QString &text, float Percent01,
                                  const QString &done, std::function<void()> OnKilled)
{
    using State = DB_TableBase::InfoState;
    SetPercent01(Percent01);
    if (state == State::Success) {
        if (!Instance()->m_failed)
            SetTextInfo(Translator::Translate(done));
        KillSelf(0.5, std::move(OnKilled));
        return;
    }
    if (state == State::Error || !Instance()->m_failed)
        SetTextInfo(text);
    // The flag must be set after SetTextInfo(), which clears it. Later progress then moves the bar
    // but leaves the error text.
    if (state == State::Error) {
        Instance()->m_failed = true;
        qWarning().noquote() << text;
        UINotification::Show(text);
    }
}

void UILoadingPanel::DB_TableBase_OnSyncProgress(DB_TableBase::InfoState state, const QString &text,
                                                 float Percent01)
{
    const bool isEnd = state == DB_TableBase::InfoState::Success;
    if (isEnd)
        db_inter::CleanEq_Categorys();
    ShowProgress(state, text, Percent01, "[[完成同步!]]",
                 OnSynchronised ? OnSynchronised : OAuthController::LoadSceneAuto);
    if (isEnd)
        Unfollow();
}

void UILoadingPanel::Follow(Database &database)
{
    // A database that is already followed keeps its one subscription, so its progress isn't shown
    // twice.
    if (const auto known = database.weak_from_this(); !followed.contains(known))
        followed[known] = database.OnSyncProgress.subscribe(DB_TableBase_OnSyncProgress);
}

void UILoadingPanel::Unfollow() { followed.clear(); }
