/*
 * Fits a grid to the width of the list and fills its cells with square pictures cut to the size in
 * which they are drawn. Cells get m_update when they are made and through it reach Update(), which
 * takes a picture from m_pictures or starts ReadPictures(). Several runs of ReadPictures() can be
 * under way, and m_reading keeps them from reading the same file at once.
 */
#include "capture/camera/PhotoPickerList.h"

#include "platform/graphics/PictureFile.h"
#include "platform/rect/GridLayoutGroup.h"
#include "platform/time/Beside.h"
#include "ui/scaling/Extensions.h"

// Cuts a square with this side out of the middle. It is as large as the picture in a cell, which is then
// drawn without scaling.
static QImage readSquare(const QString &path, int side)
{
    constexpr double longest = 4; // a panorama would need too much memory
    // A size of zero or less counts as 1 x 1, so the division below is never by zero.
    const QSize size = PictureFile::size(path).expandedTo({1, 1});
    const auto [shorter, longer] = std::minmax({double(size.width()), double(size.height())});
    // The shorter side has to reach `side`, so the longer one is requested in proportion. For side
    // 200, a photo of 4000 x 3000 gives 267. One of 8000 x 1000 has a ratio of 8, which is cut to
    // 4, and gives 800 instead of 1600.
    const QImage photo = PictureFile::read(path, int(std::ceil(side * std::min(longer / shorter, longest))));
    if (photo.isNull())
        return photo;
    // The shorter side becomes exactly `side`, so the square lies inside the picture. With 267 x
    // 200 it begins at x = 33.
    const QSize covering = photo.size().scaled(side, side, Qt::KeepAspectRatioByExpanding);
    return photo.scaled(covering, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
        .copy((covering.width() - side) / 2, (covering.height() - side) / 2, side, side)
        .convertToFormat(QImage::Format_ARGB32_Premultiplied);
}

PhotoPickerList *PhotoPickerList::Load(bool AsRows, bool Several)
{
    auto *list = _Load<PhotoPickerList>();
    list->m_asRows = AsRows;
    list->m_several = Several;
    constexpr int kilobytes = 48 * 1024;
    // Costs are counted in kilobytes, as in ReadPictures(). A tile of 240 x 240 pixels costs 226,
    // so 217 of them fit before the least recently used are dropped.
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
    // With a width of 1080, a tile of 360 and a gap of 6 there are 3 columns with a side of (1080
    // - 12) / 3 = 356. Rounding the side down keeps a row from becoming wider than the list.
    m_columns = m_asRows ? 1 : std::max(2, int(std::rint(width / tile)));
    m_gap = m_asRows ? 0 : std::round(Extensions::ToPixel(2.0, false, {}, false));
    const double side = std::floor((width - m_gap * (m_columns - 1)) / m_columns);
    m_cell = {side, m_asRows ? Extensions::ToPixel(64.0) : side};
    auto *grid = node()->componentBelow<GridLayoutGroup>();
    grid->setColumns(m_columns);
    grid->setCellSize(m_cell);
    grid->setSpacing({m_gap, m_gap});
}

ILoopCell *PhotoPickerList::MakeCell() const
{
    auto *cell = PhotoPickerCell::Load(m_asRows, m_several);
    // Handed over while the cell is made, so the owner has to set OnClick before that.
    cell->OnClick = OnClick;
    cell->OnUpdate = m_update;
    return cell;
}

void PhotoPickerList::Update(PhotoPickerCell *cell)
{
    constexpr int atOnce = 3;
    // A null picture in the cache is a hit too, so an unreadable file isn't read again while its
    // entry lasts. If three reads are running, nothing needs to start, because their loops look
    // for waiting cells again.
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
        // Searches from the beginning after each picture, since the cells may show other files by
        // then. The loop relies on ShowPicture() ending Waits(), even with a null picture.
        const auto next = std::ranges::find_if(BaseCells(), isNext);
        if (next == BaseCells().end())
            co_return;
        const QString path = static_cast<PhotoPickerCell *>(*next)->Path();
        const int side = int(m_asRows ? Extensions::ToPixel(44.0) : m_cell.width());
        const auto read = [=] { return readSquare(path, side); };
        // Has to happen before the wait, during which another run may search for its next cell.
        m_reading << path;
        const QImage picture = co_await beside(read);
        m_reading.remove(path);
        // The cache owns the new image and may delete it at once if it costs too much, so the
        // cells below get the local one. The added 1 gives null pictures a cost as well.
        m_pictures.insert(path, new QImage(picture), 1 + int(picture.sizeInBytes() / 1024));
        for (ILoopCell *each : BaseCells()) {
            if (auto *cell = static_cast<PhotoPickerCell *>(each); cell->Path() == path)
                cell->ShowPicture(picture);
        }
    }
}
