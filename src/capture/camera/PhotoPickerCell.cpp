/*
 * Displays one file of the picker and reports taps on it. A cell is reused: UpdateData() gives it
 * another file, clears the old picture and, for a photo, asks for the new one through OnUpdate.
 * The answer arrives in ShowPicture().
 */
#include "capture/camera/PhotoPickerCell.h"

#include "platform/graphics/Picture.h"
#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"

PhotoPickerCell *PhotoPickerCell::Load(bool AsRow, bool Several)
{
    auto *cell = UIBase::Load<PhotoPickerCell>(AsRow ? "Row" : "");
    cell->m_several = Several;
    return cell;
}

void PhotoPickerCell::onCreate()
{
    node()->component<Button>()->onClick.add([this] {
        OnClick(m_file);
        // The click may have changed the selection mark in the shared file, which the cell can't
        // notice by itself.
        emit changed();
    });
}

void PhotoPickerCell::UpdateData(const std::any &Data)
{
    // Throws if the data holds anything but exactly this pointer type.
    m_file = std::any_cast<std::shared_ptr<DeviceFile>>(Data);
    // The name distinguishes it from what was here before, so that the second tap on a folder is ignored.
    node()->setObjectName(m_file->name);
    Graphics::setText(m_title, m_file->name);
    ShowPicture({});
    // Has to follow ShowPicture(), which resets the flag.
    m_waits = m_file->kind == DeviceFile::Photo;
    if (m_waits)
        OnUpdate(this);
}

void PhotoPickerCell::ShowPicture(const QImage &Picture)
{
    // Also ends the waiting if the picture is null, so an unreadable photo keeps its icon.
    m_waits = false;
    m_hasPicture = !Picture.isNull();
    Graphics::picture(m_picture)->setPhoto(Picture);
    emit changed();
}

QString PhotoPickerCell::Icon() const
{
    static const QMap<DeviceFile::Kind, QString> icons{{DeviceFile::Folder, "_svg/folder"},
                                                       {DeviceFile::Card, "_svg/sd-card"},
                                                       {DeviceFile::Photo, "_svg/New_Noimage"},
                                                       {DeviceFile::Other, "_svg/file-earmark"}};
    return m_file ? icons[m_file->kind] : QString();
}
