/*
 * Declares a layout element whose numbers are converted to pixels for the current screen. The
 * public fields hold the points and are the source for each conversion; the pixels go to the base
 * class. Assigning a field changes nothing visible until Redraw() runs, whereas Set() does both.
 */
#pragma once

#include "platform/rect/LayoutElement.h"

// A layout element with sizes in points. A value is only applied if its flag is set, which has the same name
// with `_` in front.
class LayoutElement_Multiresolution : public LayoutElement {
    Q_OBJECT
    Q_PROPERTY(float m_MinWidthFIX MEMBER m_MinWidthFIX)
    Q_PROPERTY(bool _m_MinWidthFIX MEMBER _m_MinWidthFIX)
    Q_PROPERTY(float m_MinHeightFIX MEMBER m_MinHeightFIX)
    Q_PROPERTY(bool _m_MinHeightFIX MEMBER _m_MinHeightFIX)
    Q_PROPERTY(float m_PreferredWidthFIX MEMBER m_PreferredWidthFIX)
    Q_PROPERTY(bool _m_PreferredWidthFIX MEMBER _m_PreferredWidthFIX)
    Q_PROPERTY(float m_PreferredHeightFIX MEMBER m_PreferredHeightFIX)
    Q_PROPERTY(bool _m_PreferredHeightFIX MEMBER _m_PreferredHeightFIX)
    Q_PROPERTY(float m_FlexibleWidthFIX MEMBER m_FlexibleWidthFIX)
    Q_PROPERTY(bool _m_FlexibleWidthFIX MEMBER _m_FlexibleWidthFIX)
    Q_PROPERTY(float m_FlexibleHeightFIX MEMBER m_FlexibleHeightFIX)
    Q_PROPERTY(bool _m_FlexibleHeightFIX MEMBER _m_FlexibleHeightFIX)
    Q_PROPERTY(bool fixScale MEMBER FixScale)
    Q_PROPERTY(float percentPerInch MEMBER PercentPerInch)
    Q_PROPERTY(bool global_FixScale MEMBER Global_FixScale)

public:
    // Get() lists the fields in this same order, so a new member must be inserted at the same
    // place in both.
    enum class GetEnum {
        m_MinWidthFIX,
        m_MinHeightFIX,
        m_PreferredWidthFIX,
        m_PreferredHeightFIX,
        m_FlexibleWidthFIX,
        m_FlexibleHeightFIX,
    };

    float m_MinWidthFIX = 0;
    bool _m_MinWidthFIX = false;
    float m_MinHeightFIX = 0;
    bool _m_MinHeightFIX = false;
    float m_PreferredWidthFIX = 0;
    bool _m_PreferredWidthFIX = false;
    float m_PreferredHeightFIX = 0;
    bool _m_PreferredHeightFIX = false;
    float m_FlexibleWidthFIX = 0;
    bool _m_FlexibleWidthFIX = false;
    float m_FlexibleHeightFIX = 0;
    bool _m_FlexibleHeightFIX = false;
    // Adds the growth on screens larger than the reference to all six values alike.
    bool FixScale = false;
    // Only matters with FixScale. It is always passed on, so the general default in Setting isn't
    // used here: 2 inches more than the reference give a factor of 1.12.
    float PercentPerInch = 6;
    // If false, the user's scale of sizes is left out of the conversion.
    bool Global_FixScale = true;

    // New numbers in points. An empty one keeps the present number, while 0 is a value like any
    // other.
    struct Values {
        std::optional<float> MinWidth = {}, MinHeight = {};
        std::optional<float> PreferredWidth = {}, PreferredHeight = {};
        std::optional<float> FlexibleWidth = {}, FlexibleHeight = {};
    };
    void Set(const Values &values);
    float Get(GetEnum value) const;
    // Does nothing while the element is disabled. Call it after changing fields or flags directly.
    void Redraw();

protected:
    void onCreate() override;
};
