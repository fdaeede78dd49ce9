/*
 * Builds the head of a checklist from its template and removes what the arguments don't ask for.
 * Without a callback the check box is hidden, and without states their grid is destroyed; the
 * margins are changed to match. The pointers to these parts then become null, which SetStatus()
 * and SetQuickViews() test.
 */
#include "ui/widgets/bars/UIStateLable.h"

#include "ui/helpers/ButtonHelper.h"
#include "ui/scaling/Fill.h"
#include "ui/scaling/Hippo.h"

UIStateLable *UIStateLable::Load(const Arguments &arguments)
{
    auto *label = UIBase::Load<UIStateLable>();
    auto *text = label->TXT->component<Hippo>(), *tags = label->m_quickViews->component<Hippo>();
    label->SetText(arguments.Text);
    auto *tap = label->node()->component<ButtonHelper>();
    tap->setEnabled(bool(arguments.OnValueChanged));
    if (arguments.OnValueChanged) {
        label->SetOnValueChanged(arguments.OnValueChanged);
        tap->onClick.add([box = label->CheckTGG] { box->setOn(!box->isOn()); });
    } else {
        // The exchange clears the member and returns the old pointer, so the box can still be
        // hidden.
        std::exchange(label->CheckTGG, nullptr)->node()->setActive(false);
        text->Set({.Left = 27});
        tags->Set({.Left = 27});
    }
    if (!arguments.QuickViews.isEmpty()) {
        label->SetQuickViews(arguments.QuickViews);
    } else {
        std::exchange(label->m_quickViews, nullptr)->destroyNow();
        text->Set({.Bottom = 7});
        Fill::text(label->TXT, label->Text(), TextAnchor::MiddleLeft);
    }
    return label;
}

QString UIStateLable::Text() const { return Graphics::text(TXT); }
void UIStateLable::SetText(const QString &text) { Graphics::setText(TXT, text); }

void UIStateLable::SetQuickViews(const ::QuickViews &views)
{
    if (m_quickViews)
        m_quickViews->component<QuickViewGrid>()->Show(views);
}

void UIStateLable::SetOnValueChanged(const std::function<void(bool)> &OnValueChanged)
{
    // There must be a check box, so the head must have been created with a callback. The new
    // callback replaces all earlier listeners.
    CheckTGG->onChange.clear();
    CheckTGG->onChange.add(OnValueChanged);
}

void UIStateLable::SetStatus(TickBox::Mark state)
{
    if (!CheckTGG)
        return;
    if (state == TickBox::Minus)
        CheckTGG->setOnSilently(false); // so that the next tap selects all
    else
        CheckTGG->setOn(state == TickBox::Tick);
    // The minus is updated for each state, so None and Tick remove an earlier one.
    CheckTGG->setMinus(state == TickBox::Minus);
}
