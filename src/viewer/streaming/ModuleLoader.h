#pragma once

#include "bimkit/records/J_v2componets.h"
#include "platform/tree/Ref.h"
#include "viewer/records/DB_v2Category.h"
#include "viewer/render/ModelView.h"

class InfoDialogCtrlMark2;

// A component that is in the scene or being loaded.
class ModuleLoader {
public:
    enum class Display { Nothing, Box, Shape }; // components with too much geometry are shown as a box

    struct Shape { // a positioned mesh of the component
        std::shared_ptr<const Mesh> mesh;
        QMatrix4x4 place;
        QRgb color = 0xffffffff;
        int picture = 0;
    };

    ModuleLoader(ModelView *view, const J_v2componets_min &info, std::shared_ptr<DB_v2Category> type,
                 int storey);
    ~ModuleLoader();
    Q_DISABLE_COPY_MOVE(ModuleLoader)

    const J_v2componets_min myIFCInfo;
    const std::shared_ptr<DB_v2Category> TYPE;
    double Priority = 0; // smaller ones are loaded first
    Ref<InfoDialogCtrlMark2> EMObj;

    Display DisplayAsBox() const { return m_display; }
    void Show(const QList<Shape> &shapes);
    void ShowBox();
    void Remake(); // updates it to the settings of its category

    bool IsGlowing() const { return m_glows; }
    void Glow(bool GlowState, int MainObj = -1); // MainObj, the piece that was hit, flashes twice

    // Moves the component temporarily.
    void Move(QVector3D by, const QQuaternion &turned);
    QVector3D moved() const { return m_moved; }
    const QQuaternion &turned() const { return m_turned; }

    const QList<int> &pieces() const { return m_pieces; }

private:
    void enter(const QList<Shape> &shapes, Display display);
    void clear();
    Layer layer(QRgb color) const;
    QMatrix4x4 where(const QMatrix4x4 &place) const;

    ModelView *m_view;
    int m_storey;
    QList<int> m_pieces;   // slots in the view's model
    QList<Shape> m_shapes; // in the same order
    Display m_display = Display::Nothing;
    bool m_glows = false;
    int m_hit = -1;
    QVector3D m_moved;
    QQuaternion m_turned;
};
