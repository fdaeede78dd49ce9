#include "capture/camera/PhotoPickerList.h"

#include "platform/graphics/PictureFile.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/time/Beside.h"
#include "ui/scaling/Extensions.h"

// Cuts a square out of the middle.
static QImage readSquare(const QString &path, int side)
{
    const QImage photo = PictureFile::read(path, side * 16 / 9);
    const int shorter = std::min(photo.width(), photo.height());
    const QImage middle =
        photo.copy((photo.width() - shorter) / 2, (photo.height() - shorter) / 2, shorter, shorter);
    return (shorter > side ? middle.scaledToWidth(side, Qt::SmoothTransformation) : middle)
        .convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

PhotoPickerList *PhotoPickerList::Load(bool AsRows, bool Several)
{
    auto *list = _Load<PhotoPickerList>();
    list->m_asRows = AsRows;
    list->m_several = Several;
    constexpr int kilobytes = 48 * 1024;
    list->m_pictures.setMaxCost(kilobytes);
    return list;
}

UILayout *PhotoPickerList::MakeBox() const
{
    Node *box = Node::create("Box");
    box->add<GridLayoutGroup>();
    return box->add<UILayout>();
}

void PhotoPickerList::FixCells()
{
    const double width = node()->width(), tile = Extensions::ToPixel(120.0, true, 6);
    m_columns = m_asRows ? 1 : std::max(2, int(std::rint(width / tile)));
    const double side = std::floor(width / m_columns);
    m_cell = {side, m_asRows ? Extensions::ToPixel(64.0) : side};
    auto *grid = node()->componentBelow<GridLayoutGroup>();
    grid->setColumns(m_columns);
    grid->setCellSize(m_cell);
}

ILoopCell *PhotoPickerList::MakeCell() const
{
    auto *cell = PhotoPickerCell::Load(m_asRows, m_several);
    cell->OnClick = OnClick;
    cell->OnUpdate = m_update;
    return cell;
}

void PhotoPickerList::Update(PhotoPickerCell *cell)
{
    constexpr int atOnce = 3;
    if (const QImage *known = m_pictures.object(cell->Path()))
        cell->ShowPicture(*known);
    else if (m_reading.size() < atOnce)
        start(ReadPictures());
}

// Reads one picture after the other, from the top of the screen to its end. Pictures that were scrolled past
// are left out.
Task PhotoPickerList::ReadPictures()
{
    const auto isNext = [this](const ILoopCell *each) {
        const auto *cell = static_cast<const PhotoPickerCell *>(each);
        return cell->Waits() && !m_reading.contains(cell->Path());
    };
    for (;;) {
        const auto next = std::ranges::find_if(BaseCells(), isNext);
        if (next == BaseCells().end())
            co_return;
        const QString path = static_cast<PhotoPickerCell *>(*next)->Path();
        const int side = int(m_asRows ? m_cell.height() : m_cell.width());
        const auto read = [=] { return readSquare(path, side); };
        m_reading << path;
        const QImage picture = co_await beside(read);
        m_reading.remove(path);
        m_pictures.insert(path, new QImage(picture), 1 + int(picture.sizeInBytes() / 1024));
        for (ILoopCell *each : BaseCells()) {
            if (auto *cell = static_cast<PhotoPickerCell *>(each); cell->Path() == path)
                cell->ShowPicture(picture);
        }
    }
}
