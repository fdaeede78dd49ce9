#pragma once

#include "bimkit/detail/ShowData.h"
#include "bimkit/panel/ui_panel.h"
#include "platform/time/Task.h"

#include <QVector3D>

namespace ui_corvane {
class ui_detail_fold_group;
}

// Shows what is known of a part of the building: its name at once, its parameters as soon as they are there.
// The viewer gives it what it can't know itself.
class DetailPanelHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *spinner MEMBER SpinerRT)

public:
    using Part = std::shared_ptr<J_v2componets>;

    static DetailPanelHelper *Instance() { return s_instance.get(); }
    static ui_corvane::ui_panel *MyDetailPanel(); // the one called "detail-panel"; null when there is none

    // Fills the component's parameters and says whether all came.
    std::function<TaskOf<bool>(Part component)> FillProps;
    std::function<void(const QString &guid)> EndGlow;
    std::function<void(QVector3D HotSpot, Node *MpPoint)> DrawLine;

    void Create(const J_v2componets_min &info, QVector3D HotSpot); // in place of what it shows
    void HotSpotChange(QVector3D HotSpot);

    bool Spin() const { return m_spin; }
    void SetSpin(bool spin);

protected:
    void onCreate() override;

private:
    Task display(Part component);
    void showGroups();
    void fillGroup(const QString &title, ui_corvane::ui_detail_fold_group *group, bool open) const;
    void leave(); // nothing comes any more, and the part glows no longer
    void clear();

    static inline Ref<DetailPanelHelper> s_instance;

    Node *SpinerRT = nullptr;
    Part myIFCInfo; // as long as it glows
    QVector3D m_hotSpot;
    ShowData::Groups m_showData;
    TaskHandle m_display;
    bool m_spin = false;
};
