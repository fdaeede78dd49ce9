/*
 * Tracks the name and note of the photo at each place of a form and writes new pictures to files
 * as soon as a cell reports them. The strip from Load() is built from what Add() collected and
 * sends its changes to Take(). Changes of a name go through keep(), which updates the held paths.
 */
#include "capture/forms/FormPhotos.h"

#include "core/tools/Debug2.h"
#include "storage/records/JsonColumn.h"
#include "ui/helpers/WelmarUtility.h"

void FormPhotos::Add(const UIPhotoCell::Photo &Pic, const QString &Name)
{
    m_pics.append(Pic);
    m_photos.insert(Pic.Index, {Name, Pic.Note});
}

void FormPhotos::Remove(int Index)
{
    // Gives up the file first, while the pointer into the map is still valid.
    if (Photo *photo = m_photos.find(Index))
        keep(*photo, {});
    m_photos.remove(Index);
}

void FormPhotos::keep(Photo &photo, const QString &name)
{
    const QString former = std::exchange(photo.Name, name);
    // Has to precede the cleaning, so that the new file is protected and the former one no longer
    // is.
    m_held.paths = Names();
    if (!former.isEmpty())
        PhotoFiles::clean(); // deletes the file unless a record refers to it
}

// A change contains either a new photo or a new note.
void FormPhotos::Take(const UIPhotoCell::Change &change)
{
    if (!change.Changed)
        return;
    Photo &photo = m_photos[change.Index];
    // Checked first, because a change of the note may come without a picture and would otherwise
    // remove the photo.
    if (change.Note != photo.Note) {
        photo.Note = change.Note;
        return;
    }
    if (change.JPEG.isEmpty())
        return keep(photo, {});
    const QString folder = PhotoFiles::newPosts();
    const QString path = folder + Welmar::Utility::GenerateGUID(folder) + m_ending;
    Debug2::Log("PATH: " + path);
    // Written before keep(), so a failure leaves the former name and file in place.
    Welmar::Utility::SaveToFile(change.JPEG, path);
    keep(photo, path);
}

QStringList FormPhotos::Names() const
{
    QStringList names;
    for (const auto &[index, photo] : m_photos)
        names.append(photo.Name);
    return names;
}

QString FormPhotos::NamesAsJson() const
{
    QStringList names = Names();
    // Places without a photo have empty names: "a", "", "b" becomes "a", "b".
    names.removeAll(QString());
    return JsonColumn::text(names);
}

UIPhotoSlider *FormPhotos::Load(const std::shared_ptr<FormPhotos> &photos, std::function<void()> OnChanged,
                                bool CanNote)
{
    const auto take = [photos, OnChanged = std::move(OnChanged)](const UIPhotoCell::Change &change) {
        // If this throws, OnChanged isn't called.
        photos->Take(change);
        if (OnChanged)
            OnChanged();
    };
    return UIPhotoSlider::Load(photos->m_pics, true, take, CanNote);
}
