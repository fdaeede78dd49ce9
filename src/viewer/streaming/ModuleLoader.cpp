/*
 * Shows one component in the view, either with its shapes or as a box. enter() replaces the pieces
 * in the view's model, and Remake() then applies layer, visibility, picking and glow from TYPE and
 * the current state. m_pieces and m_shapes are parallel lists, so the same index must mean the
 * same shape in both. The view must outlive this object, as the destructor removes the pieces from
 * it.
 */
#include "viewer/streaming/ModuleLoader.h"

#include "core/meshes/MeshShapes.h"
#include "viewer/controls/InfoDialogCtrlMark2.h"

ModuleLoader::ModuleLoader(ModelView *view, const J_v2componets_min &info,
                           std::shared_ptr<DB_v2Category> type, int storey)
    : myIFCInfo(info), TYPE(std::move(type)), m_view(view), m_storey(storey)
{}

ModuleLoader::~ModuleLoader()
{
    clear();
    if (EMObj)
        EMObj->DestroySelf();
}

void ModuleLoader::clear()
{
    for (const int piece : std::exchange(m_pieces, {}))
        m_view->model.remove(piece);
    m_shapes.clear();
}

// Fade takes precedence over transparency: a translucent piece of a fading category is in
// Services, not in Glass.
Layer ModuleLoader::layer(QRgb color) const
{
    if (TYPE->Fade)
        return Layer::Services;
    return qAlpha(color) < 255 ? Layer::Glass : Layer::Building;
}

QMatrix4x4 ModuleLoader::where(const QMatrix4x4 &place) const
{
    if (m_moved.isNull() && m_turned.isIdentity())
        return place;
    // Applied from right to left: the component's position goes to the origin, is turned there and
    // moved back with the offset. With position x = 10, an offset of 1 and half a turn about the y
    // axis, a point at x = 12 becomes 2, then -2, then 9.
    QMatrix4x4 moved;
    moved.translate(myIFCInfo.Position() + m_moved);
    moved.rotate(m_turned);
    moved.translate(-myIFCInfo.Position());
    return moved * place;
}

void ModuleLoader::enter(const QList<Shape> &shapes, Display display)
{
    clear();
    m_display = display;
    m_shapes = shapes;
    // The index belonged to the old pieces. If the component still glows, all new pieces glow
    // alike.
    m_hit = -1;
    for (const Shape &shape : shapes) {
        m_pieces << m_view->model.add({.mesh = shape.mesh,
                                       .place = where(shape.place),
                                       .color = shape.color,
                                       .picture = shape.picture,
                                       .layer = layer(shape.color),
                                       .storey = m_storey});
    }
    Remake();
}

void ModuleLoader::Show(const QList<Shape> &shapes) { enter(shapes, Display::Shape); }

void ModuleLoader::ShowBox()
{
    constexpr QRgb color = 0xffb8a88a; // the colour of cardboard
    const QVector3D size = myIFCInfo.BoundingMax() - myIFCInfo.BoundingMin();
    QMatrix4x4 place;
    place.translate(myIFCInfo.Position());
    enter({{std::make_shared<Mesh>(Tovrin::Utility::Box(size)), place, color}}, Display::Box);
}

void ModuleLoader::Remake()
{
    const bool isBox = m_display == Display::Box;
    for (qsizetype i = 0; i < m_pieces.size(); ++i) {
        m_view->model.setLayer(m_pieces[i], layer(m_shapes[i].color));
        // Boxes can be picked regardless of the category; shapes only if it is both fading and
        // clickable.
        m_view->model.setPickable(m_pieces[i], isBox || (TYPE->Fade && TYPE->Clickable));
        const auto glow = !m_glows ? PieceState::Dark : i == m_hit ? PieceState::Twice : PieceState::Once;
        m_view->model.setState(m_pieces[i], {.visible = TYPE->Visible, .glow = glow});
    }
}

void ModuleLoader::Glow(bool GlowState, int MainObj)
{
    // While the glow is on, another MainObj has no effect until the glow has been switched off.
    if (GlowState == m_glows)
        return;
    m_glows = GlowState;
    // This is -1 if MainObj isn't a piece of this component, and then no piece gets the stronger
    // glow.
    m_hit = int(m_pieces.indexOf(MainObj));
    Remake();
}

void ModuleLoader::Move(QVector3D by, const QQuaternion &turned)
{
    // Both values replace the previous ones, and the places are computed from the original shapes.
    // Two calls with an offset of 1 therefore move the component by 1, not by 2.
    m_moved = by;
    m_turned = turned;
    for (qsizetype i = 0; i < m_pieces.size(); ++i)
        m_view->model.place(m_pieces[i], where(m_shapes[i].place));
}
