#pragma once

#include "capture/photos/UIPhotoSlider.h"
#include "platform/data/OrderedMap.h"
#include "storage/records/PhotoFiles.h"

// The photos of an open form by index of their place. New photos are written to files immediately, which
// exist at least as long as this object. Files that the outbox refers to are kept. Local tables need copies
// of their own.
//
//     photos->Add({.Index = 0});
//     page->AddChild(FormPhotos::Load(photos));
class FormPhotos {
public:
    struct Photo {
        QString Name = {}; // name on the server or path of a local file; empty without a photo
        QString Note = {};
    };

    explicit FormPhotos(QString Ending = ".jpg") : m_ending(std::move(Ending)) {} // ending of the file names

    // Adds a place with the data of its cell. `Name` is the name of the photo in the record.
    void Add(const UIPhotoCell::Photo &Pic, const QString &Name = {});
    void Remove(int Index);

    // Applies the change of a cell. Throws, without a change, if the file can't be written.
    void Take(const UIPhotoCell::Change &change);

    const IntMap<Photo> &Photos() const { return m_photos; }
    QStringList Names() const;                    // names of all places in their order
    QString NamesAsJson() const;                  // names of the existing photos
    template<class Image> QList<Image> As() const // photos and notes in the format of the record
    {
        QList<Image> images;
        for (const auto &[index, photo] : m_photos)
            images.append({photo.Note, photo.Name});
        return images;
    }

    // A read-only strip with the photos and notes of a record. Null if it has no photos.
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

    // An editable strip. It keeps `photos` alive.
    static UIPhotoSlider *Load(const std::shared_ptr<FormPhotos> &photos,
                               std::function<void()> OnChanged = {}, bool CanNote = false);

private:
    void keep(Photo &photo, const QString &name);

    const QString m_ending;
    UIPhotoSlider::Photos m_pics;
    IntMap<Photo> m_photos;
    PhotoFiles::Held m_held;
};
