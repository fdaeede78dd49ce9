/*
 * Declares a group whose head folds its body in and out, and the options with which callers set it
 * up. An option only names a setter, a field or an event together with a value, so using one has
 * the same effects as the direct call. The nodes come in through the properties, and the methods
 * use them without a check, so they have to be set before the first call.
 */
#pragma once

#include "bimkit/kit/ui_insert_point.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A collapsible group of rows. The listener of OnValueChanged creates the rows when the group opens.
class ui_detail_fold_group : public ui_insert_point {
    Q_OBJECT
    Q_PROPERTY(Node *headButton MEMBER HeadBTN)
    Q_PROPERTY(Node *arrow MEMBER ArrowRT)
    Q_PROPERTY(Node *body MEMBER BodyGO)

public:
    Event<bool> OnValueChanged; // raised by every call to open or close it, also without a change
    void RemoveAllListeners() override { OnValueChanged.clear(); }

    bool IsOpen() const { return m_isOpen; }
    void SetIsOpen(bool open);

    QList<ui_bim *> L_Childs() const; // in the order in which they were added
    bool AddChild(ui_bim *child) override;

    bool ActiveHeadLine() const;
    void SetActiveHeadLine(bool active);
    void SetColorHead(const QColor &color);
    void SetColorBody(const QColor &color);
    void SetColorLine(const QColor &color);
    void SetColorHeadText(const QColor &color) { HeadText->SetColor(color); }

    struct Attribute : ui_insert_point::Attribute {
        using Group = ui_detail_fold_group;
        static AttributeOption ColorBody(const QColor &color) { return {142, &Group::SetColorBody, color}; }
        static AttributeOption ColorHead(const QColor &color) { return {143, &Group::SetColorHead, color}; }
        static AttributeOption ColorHeadText(const QColor &color)
        {
            return {144, &Group::SetColorHeadText, color};
        }
        static AttributeOption ColorLine(const QColor &color) { return {145, &Group::SetColorLine, color}; }
        // Runs SetIsOpen() and therefore raises OnValueChanged; a listener hears of it only if it
        // is attached by then.
        static AttributeOption IsOpen(bool open) { return {146, &Group::SetIsOpen, open}; }
        static AttributeOption OnValueChanged(const std::function<void(bool)> &Action)
        {
            return {147, &Group::OnValueChanged, Action};
        }
        static AttributeOption ActiveHeadLine(bool active)
        {
            return {148, &Group::SetActiveHeadLine, active};
        }
    };

protected:
    void onCreate() override;

private:
    Node *HeadBTN = nullptr, *ArrowRT = nullptr, *BodyGO = nullptr;
    // False until the first SetIsOpen(); up to then, body and arrow keep whatever state they were
    // given elsewhere.
    bool m_isOpen = false;
};

} // namespace ui_corvane
