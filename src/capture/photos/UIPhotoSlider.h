#pragma once

#include "capture/photos/UIPhotoCell.h"

// A strip with the photos of a record, optionally editable.
class UIPhotoSlider : public TessaroUI::UIBase {
    Q_OBJECT

public:
    using Photos = QList<UIPhotoCell::Photo>;
    using Handler = std::function<void(UIPhotoSlider *, const UIPhotoCell::Change &, UIPhotoCell *)>;

    static UIPhotoSlider *Load(const Photos &PICs, bool CanEdit = false, UIPhotoCell::Handler OnChanged = {},
                               bool CanNote = false);
    // For a form, which adds and removes cells after changes.
    static UIPhotoSlider *Load(const Photos &PICs, bool CanEdit, Handler OnChanged, bool CanNote = false);

    const QList<UIPhotoCell *> &Cells() const { return m_cells; }
    int ChildCount() const { return int(m_cells.size()); }
    void AddChild(UIPhotoCell *cell);
    void RemoveChild(UIPhotoCell *cell); // destroys the cell; ignores cells of other strips

private:
    static constexpr float HeightWithNotes = 156; // points

    QList<UIPhotoCell *> m_cells;
};
