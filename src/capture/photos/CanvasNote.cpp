/*
 * Opens a sheet for editing a note, registers it with OpenForms as a form that may hold unsaved
 * text, and passes the text to the caller on closing.
 */
#include "capture/photos/CanvasNote.h"

#include "core/VYAB.h"
#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/widgets/pages/Sheet.h"

void CanvasNote::Load(const QString &Note, std::function<void(const QString &)> OnComplete)
{
    if (s_open)
        return;
    auto *window = Templates::load<CanvasNote>(VYAB::_tessaroui + QString("/CanvasNote"));
    s_open = window;
    window->m_before = Note;
    // The deleter does nothing, because this pointer must not delete the window.
    window->m_open = {window, [](const OpenForm *) {}};
    OpenForms::add(window->m_open);
    window->ANoteIF()->setText(Note);
    auto *sheet = window->node()->component<Sheet>();
    window->CloseBTN->component<Button>()->onClick.add([window, sheet, OnComplete = std::move(OnComplete)] {
        window->ANoteIF()->endEdit();
        // Makes isFilled() false again, since the receiver gets this text now.
        window->m_before = window->ANoteIF()->text();
        OnComplete(window->m_before);
        sheet->fall();
    });
    sheet->rise(nullptr, [window] { window->ANoteIF()->focus(); });
}
