/*
 * Keeps strokes in pixels of the photo, shows them scaled on the screen and paints them into the
 * photo at its full size when it is saved. ShowPhoto() has to come first, because scale() and the
 * frame depend on the photo. The pointer handlers then change Elements: m_finger admits a single
 * finger, and m_selected decides whether its drag moves a stroke or extends a new one. A selected
 * stroke is the last in the list, and select() and show() keep slider, swatches and frame in step
 * with it.
 */
#include "capture/editor/PhotoEditor.h"

#include "platform/graphics/Picture.h"
#include "platform/input/CanvasGroup.h"
#include "platform/time/Beside.h"
#include "platform/tree/Stage.h"
#include "ui/scaling/Extensions.h"
#include "ui/scaling/Fill.h"
#include "ui/widgets/buttons/UIColorPicker.h"

#include <QPainter>

constexpr double step = 2;   // minimum distance between the points of a stroke, in screen pixels
constexpr double reach = 22; // distance in points at which a touch still selects a stroke

constexpr std::array colors{"#B71C1C", "#D32F2F", "#F44336", "#E57373", "#4A148C", "#7B1FA2", "#9C27B0",
                            "#BA68C8", "#33691E", "#689F38", "#8BC34A", "#AED581", "#F57F17", "#FBC02D",
                            "#FFEB3B", "#FFF176", "#000000", "#323232", "#7B7B7B", "#FFFFFF"};

// Fills transparent pixels with white, since JPEG doesn't support them.
static QImage opaque(const QImage &photo)
{
    if (!photo.hasAlphaChannel())
        return photo.convertToFormat(QImage::Format_RGB32);
    QImage paper(photo.size(), QImage::Format_RGB32);
    paper.fill(Qt::white);
    // The temporary painter ends with this statement, so the image is free to be returned.
    QPainter(&paper).drawImage(0, 0, photo);
    return paper;
}

namespace {

// Counts as input until the editor closes, because the form below doesn't have the photo yet.
struct TakenPhoto : OpenForm {
    bool isFilled() const override { return true; }
};

} // namespace

void PhotoEditor::onCreate()
{
    CancelBTN->onClick.add([this] {
        // The callback may run after the editor is gone, hence the Ref.
        OpenForms::leave(*this, [editor = Ref(this)] {
            if (!editor)
                return;
            editor->m_taken.reset();
            editor->m_screen->setActive(false);
            editor->Elements.clear();
            // Comes last, so that the owner finds the editor hidden and without strokes.
            editor->OnCancel();
        });
    });
    OKBTN->onClick.add([this] { start(Save()); });
    m_trash->onClick.add([this] {
        // Needs a selected stroke. As that is the last one, m_selected points past the end until
        // select() resets it.
        Elements.removeAt(m_selected);
        select(-1);
    });
    m_pencil->onChange.add([this](bool on) { onTool(on); });
    ResizeS->onValueChanged.add([this](double) {
        // Without a selection the new value only matters for the next stroke, which reads it in
        // onBeginDrag().
        if (m_selected >= 0)
            Elements[m_selected].thickness = thickness();
        show();
    });
}

void PhotoEditor::ShowPhoto(const QImage &photo, std::function<void()> OnCancel, Receiver OnSave)
{
    m_photo = photo;
    m_taken = std::make_shared<TakenPhoto>();
    OpenForms::add(m_taken);
    this->OnCancel = std::move(OnCancel);
    this->OnSave = std::move(OnSave);
    // The color is invalid only before the first photo, so the swatches are made once and later
    // photos start with the color used last.
    if (!m_SelectColor.isValid())
        addColors();
    Fill::photo(TargetIMG, photo);
    m_screen->setActive(true);
    Elements.clear();
    // Also draws the empty list through show(), which needs the size of m_photo set above.
    select(-1);
}

void PhotoEditor::addColors()
{
    m_SelectColor = colors.front();
    for (const QColor color : colors) {
        // Ignores being switched off. The color thus survives the hand tool, which clears the
        // swatches, and onTool() can restore it.
        const auto chosen = [this, color](bool on) {
            if (on)
                m_SelectColor = color;
        };
        UIColorPicker::Load(
            {.IsOn = color == m_SelectColor, .Color = color, .Group = m_colors, .OnValueChanged = chosen})
            ->node()
            ->setParentNode(m_colors->node());
    }
}

void PhotoEditor::onTool(bool pencil)
{
    select(-1);
    // Has to precede the loop, since the hand tool switches all swatches off. With the pencil one
    // has to stay on.
    m_colors->setAllowSwitchOff(!pencil);
    for (auto *swatch : m_colors->node()->componentsBelow<UIColorPicker>())
        swatch->SetIsOn(pencil && swatch->Color() == m_SelectColor);
}

Task PhotoEditor::Save()
{
    // Prevents further input while the photo is drawn. It isn't switched on again here, because
    // the owner closes after OnSave.
    m_screen->component<CanvasGroup>()->setInteractable(false);
    select(-1);
    // Works on copies of the photo and the strokes, so it doesn't touch the editor while it runs.
    // The strokes need no scaling and are painted in list order, which puts the last one on top as
    // on the screen.
    const auto draw = [photo = m_photo, lines = Elements] {
        QImage drawn = opaque(photo);
        QPainter painter(&drawn);
        for (const LineObject &line : lines)
            line.paint(painter);
        // The painter has to release the image before it is returned.
        painter.end();
        return drawn;
    };
    OnSave(co_await beside(draw));
}

void PhotoEditor::onPointerClick(const PointerEvent &event)
{
    // Together with onTool() this ensures that nothing is selected while the pencil is on.
    // onDrag() relies on it.
    if (m_pencil->isOn())
        return;
    int nearest = -1;
    // Converts points to pixels of the photo: with 3 screen pixels per point and a scale of 0.5,
    // the reach is 22 * 3 / 0.5 = 132.
    double distance = reach * Extensions::ToPixel(1.0) / scale();
    // Goes from the top down and accepts only smaller distances, so the upper of two equally near
    // strokes wins. If none is in reach, -1 removes the selection.
    for (int i = int(Elements.size()) - 1; i >= 0; --i) {
        if (const double its = Elements[i].distance(onPhoto(event.position)); its < distance) {
            distance = its;
            nearest = i;
        }
    }
    select(nearest);
}

void PhotoEditor::onBeginDrag(const PointerEvent &event)
{
    if (m_finger)
        return;
    // Goes back by the first movement, so that the stroke includes where it came from.
    const QPointF from = onPhoto(event.position - event.delta);
    if (m_pencil->isOn()) {
        Elements.append(LineObject{{{from}, thickness(), m_SelectColor}});
        m_finger = event.id;
    } else if (m_selected >= 0 && m_bound->contains(m_bound->mapFromItem(TargetIMG, from * scale()))) {
        // The frame is larger than the stroke where the photo allows it, so even a short, thin one
        // can be dragged.
        m_finger = event.id;
    }
}

void PhotoEditor::onDrag(const PointerEvent &event)
{
    if (m_finger != event.id)
        return;
    // Event coordinates grow upwards and those of the photo downwards, hence the minus. At a scale
    // of 0.5, 30 pixels up move a stroke by 60 pixels of the photo. When AddPoint() reports a full
    // stroke, the rest of the drag is ignored.
    if (m_selected >= 0)
        Elements[m_selected].translate(QPointF(event.delta.x(), -event.delta.y()) / scale());
    else if (!Elements.last().AddPoint(onPhoto(event.position), step / scale()))
        m_finger.reset();
    show();
}

void PhotoEditor::onEndDrag(const PointerEvent &event)
{
    if (m_finger == event.id)
        m_finger.reset();
}

void PhotoEditor::select(int element)
{
    m_finger.reset();
    m_selected = -1; // so that the slider doesn't change the previous stroke
    if (element >= 0) {
        // Brings the stroke to the top, also in the saved photo. Selecting index 1 of 4 gives the
        // order 0, 2, 3, 1 and makes m_selected 3.
        Elements.move(element, Elements.size() - 1);
        // The inverse of thickness(): 24 pixels of the photo at a scale of 0.5 and 3 pixels per
        // point are 4 points.
        ResizeS->setValue(Elements.last().thickness * scale() / Extensions::ToPixel(1.0));
        for (auto *swatch : m_colors->node()->componentsBelow<UIColorPicker>())
            swatch->SetIsOn(swatch->Color() == Elements.last().color);
        m_selected = int(Elements.size()) - 1;
    }
    show();
}

void PhotoEditor::show()
{
    m_lines->show({Elements.begin(), Elements.end()}, m_photo.size());
    m_bound->setActive(m_selected >= 0);
    if (m_selected < 0)
        return;
    // Keeps the frame inside the photo, large enough for a finger and with room for the bin.
    const QRectF line = Elements[m_selected].bounds();
    const double finger = 2 * reach * Extensions::ToPixel(1.0) / scale();
    // Limiting the length to `whole` also keeps the upper bound of clamp() from being negative.
    // With a finger of 100 and a photo 1000 wide, a line from 400 to 420 is passed as 400 to 470
    // and gets a frame from 375 to 495. The extra space on the right is for the bin.
    const auto span = [&](double from, double to, double whole) {
        const double length = std::min(std::max(to - from + finger / 2, finger), whole);
        const double begin = std::clamp((from + to - length) / 2, 0.0, whole - length);
        return std::pair(begin / whole, (begin + length) / whole);
    };
    const auto [left, right] = span(line.left(), line.right() + finger / 2, m_photo.width());
    const auto [top, bottom] = span(line.top(), line.bottom(), m_photo.height());
    // Anchors count from the bottom, so top 0.2 and bottom 0.5 become 0.5 and 0.8.
    m_bound->setAnchorMin({left, 1 - bottom});
    m_bound->setAnchorMax({right, 1 - top});
}

// Uses only the width, so the node must have the proportions of the photo.
double PhotoEditor::scale() const { return TargetIMG->width() / m_photo.width(); }

QPointF PhotoEditor::onPhoto(QPointF position) const
{
    const Node *root = Stage::root();
    // Pointer positions count from the bottom of the screen, so y is flipped before the node maps
    // it.
    return TargetIMG->mapFromItem(root, {position.x(), root->height() - position.y()}) / scale();
}

double PhotoEditor::thickness() const { return ResizeS->value() * Extensions::ToPixel(1.0) / scale(); }
