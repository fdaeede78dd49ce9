#pragma once

#include "bimkit/pages/ui_page.h"
#include "bimkit/pictures/ui_image_view.h"

namespace ui_corvane {

// A page that may have a strip of pictures below its widgets.
class ui_fold_page : public ui_page {
    Q_OBJECT

public:
    ui_image_view *ImageView() const { return m_imageView.get(); }
    bool EnableImgView() const { return bool(m_imageView); }
    void SetEnableImgView(bool enable);

    struct Attribute : ui_page::Attribute {
        static AttributeOption EnableImgView(bool enable)
        {
            return {140, &ui_fold_page::SetEnableImgView, enable};
        }
    };

private:
    Ref<ui_image_view> m_imageView;
};

} // namespace ui_corvane
