#pragma once

#include "capture/photos/UIPhotoCell.h"

// The photos of a record beside each other, to be looked at or edited.
class UIPhotoSlider : public TessaroUI::UIBase {
    Q_OBJECT

public:
    using Photos = QList<UIPhotoCell::Photo>;
    using Handler = std::function<void(UIPhotoSlider *, const UIPhotoCell::Change &, UIPhotoCell *)>;

    static UIPhotoSlider *Load(const Photos &PICs, bool CanEdit = false, UIPhotoCell::Handler OnChanged = {},
                               bool CanNote = false);
    // For a form that adds and removes cells when one changes.
    static UIPhotoSlider *Load(const Photos &PICs, bool CanEdit, Handler OnChanged, bool CanNote = false);

    const QList<UIPhotoCell *> &Cells() const { return m_cells; }
    int ChildCount() const { return int(m_cells.size()); }
    void AddChild(UIPhotoCell *cell);
    void RemoveChild(UIPhotoCell *cell); // ends it; a cell of another strip is left alone

private:
    static constexpr float HeightWithNotes = 156; // points

    QList<UIPhotoCell *> m_cells;
};
