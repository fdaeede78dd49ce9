#pragma once

#include "capture/photos/UIPhotoSlider.h"
#include "platform/data/OrderedMap.h"
#include "storage/records/PhotoFiles.h"

// The photos of an open form, by the index of their place. A new one is written to a file at once, which is
// kept for as long as this lives. Photos that the outbox names stay, whatever the form does; a table that
// only this device has needs copies of its own.
//
//     photos->Add({.Index = 0});
//     page->AddChild(FormPhotos::Load(photos));
class FormPhotos {
public:
    struct Photo {
        QString Name = {}; // at the server, or the path of a file here; empty while there is none
        QString Note = {};
    };

    explicit FormPhotos(QString Ending = ".jpg") : m_ending(std::move(Ending)) {} // of the files' names

    // A place, as its cell shows it, with the name under which the record keeps the photo.
    void Add(const UIPhotoCell::Photo &Pic, const QString &Name = {});
    void Remove(int Index);

    // What a cell reports. An error, and nothing changed, if the file can't be written.
    void Take(const UIPhotoCell::Change &change);

    const IntMap<Photo> &Photos() const { return m_photos; }
    QStringList Names() const;                    // of all places in their order
    QString NamesAsJson() const;                  // of those that have a photo
    template<class Image> QList<Image> As() const // with their notes, as records keep them
    {
        QList<Image> images;
        for (const auto &[index, photo] : m_photos)
            images.append({photo.Note, photo.Name});
        return images;
    }

    // A stored record's photos with their notes, to be looked at. Null if it has none.
    template<class Image> static UIPhotoSlider *Show(const QList<Image> &images)
    {
        UIPhotoSlider::Photos photos;
        for (const Image &image : images)
            photos.append({.Index = int(photos.size()),
                           .URLThumb = image.GetRemotePath_Thumb(),
                           .URLFullSize = image.GetRemotePath(),
                           .Note = image.remark});
        return photos.isEmpty() ? nullptr : UIPhotoSlider::Load(photos);
    }

    // The strip in which they are edited. It may outlive whoever made it.
    static UIPhotoSlider *Load(const std::shared_ptr<FormPhotos> &photos,
                               std::function<void()> OnChanged = {}, bool CanNote = false);

private:
    void keep(Photo &photo, const QString &name);

    const QString m_ending;
    UIPhotoSlider::Photos m_pics;
    IntMap<Photo> m_photos;
    PhotoFiles::Held m_held;
};
