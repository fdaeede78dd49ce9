#pragma once

#include "bimkit/detail/ShowData.h"
#include "bimkit/panel/ui_panel.h"
#include "platform/time/Task.h"

#include <QVector3D>

namespace ui_corvane {
class ui_detail_fold_group;
}

// Shows the details of a building component: first its name, then its parameters after they have loaded. The
// viewer provides the functions that depend on it.
class DetailPanelHelper : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *spinner MEMBER SpinerRT)

public:
    using Part = std::shared_ptr<J_v2componets>;

    static DetailPanelHelper *Instance() { return s_instance.get(); }
    // The panel with the id "detail-panel"; null if there is none.
    static ui_corvane::ui_panel *MyDetailPanel();

    // Loads the parameters of a component. Returns false if some are missing.
    std::function<TaskOf<bool>(Part component)> FillProps;
    std::function<void(const QString &guid)> EndGlow;
    std::function<void(QVector3D HotSpot, Node *MpPoint)> DrawLine;

    void Create(const J_v2componets_min &info, QVector3D HotSpot); // replaces the current component
    void HotSpotChange(QVector3D HotSpot);

    bool Spin() const { return m_spin; }
    void SetSpin(bool spin);

protected:
    void onCreate() override;

private:
    Task display(Part component);
    Task fill(Part component, std::shared_ptr<bool> isComplete);
    void showGroups(const J_v2componets &component);
    void fillGroup(const QString &title, ui_corvane::ui_detail_fold_group *group, bool open) const;
    void leave(); // stops loading and ends the highlight
    void clear();

    static inline Ref<DetailPanelHelper> s_instance;

    Node *SpinerRT = nullptr;
    Part myIFCInfo; // the highlighted component, or null
    QVector3D m_hotSpot;
    ShowData::Groups m_showData;
    TaskHandle m_display;
    bool m_spin = false;
};
