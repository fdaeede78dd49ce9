/*
 * A group of buttons that lies at x = 0 when shown and one width aside when hidden.
 * SetOriginPosition jumps between these places, while FadeIn and FadeOut slide there and report
 * through the four events. Buttons are added as objects but removed by their ui_id.
 */
#pragma once

#include "bimkit/kit/I_ui_origin_position.h"
#include "bimkit/kit/ui_bim.h"
#include "platform/time/Event.h"

namespace ui_corvane {

class ui_little_button;

// The little buttons beside a panel.
class ui_little_group : public ui_bim, public I_ui_origin_position {
    Q_OBJECT

public:
    Event<> OnStart_FadeIn, OnComplete_FadeIn, OnStart_FadeOut, OnComplete_FadeOut;
    void RemoveAllListeners() override;

#ifndef Q_MOC_RUN         // moc can't read Chinese names
    // Derived from the node's pivot; empty if that fits neither side.
    QString 對齊() const; // "左", "右": at which edge of the panel
#endif
    // On false the ui_id was already taken and btn has been destroyed.
    bool AddButton(ui_little_button *btn);
    // False means that no widget with this ui_id was found.
    bool DestroyButton(const QString &ui_id);
    void DestroyAllContentChild() override;

    void SetOriginPosition(ORIGIN_POSITION position) override;
    void FadeIn(const std::function<void()> &OnComplete = {}) override; // no effect without buttons
    void FadeOut() override;

    struct Attribute : ui_bim::Attribute {
        using Group = ui_little_group;
        using Listener = std::function<void()>;
        static AttributeOption IgnoreParentGroups(bool on)
        {
            return {86, in<Group>(&I_ui_origin_position::SetIgnoreParentGroups), on};
        }
        static AttributeOption OnStart_FadeIn(const Listener &Action)
        {
            return {87, &Group::OnStart_FadeIn, Action};
        }
        static AttributeOption OnComplete_FadeIn(const Listener &Action)
        {
            return {88, &Group::OnComplete_FadeIn, Action};
        }
        static AttributeOption OnStart_FadeOut(const Listener &Action)
        {
            return {89, &Group::OnStart_FadeOut, Action};
        }
        static AttributeOption OnComplete_FadeOut(const Listener &Action)
        {
            return {90, &Group::OnComplete_FadeOut, Action};
        }
        static AttributeOption origin_position(ORIGIN_POSITION position)
        {
            return {91, &Group::SetOriginPosition, position};
        }
    };

protected:
    CanvasGroup *CG() const override { return myCanvasGroup(); }

private:
    // One width to the side: a group 60 wide hides at 60 for "左", else at -60.
    double hiddenPlace() const; // behind the panel

    // Seconds for a slide, the same in both directions.
    static constexpr double time = 0.25;
};

} // namespace ui_corvane
