/*
 * Lists the icons of the kit once, as a macro that passes each name to another macro X. The
 * enumeration is made from this list, and further code can be generated from it in the same order.
 */
#pragma once

#include <QString>

namespace ui_corvane {

// clang-format off
#define ICONS(X)                                                                                            \
    X(ICON_AR) X(ICON_eye_off) X(ICON_eye_on) X(ICON_Xray) X(ICON_切換語系) X(ICON_後台)                    \
    X(Base_Rect_Blue_Shadow) X(Base_Rect_Shadow) X(ICON_AR_Mode) X(ICON_Arrow) X(ICON_Back)                 \
    X(ICON_BOM_List) X(ICON_Circle40x40) X(ICON_FM案例導航) X(ICON_VR_Mode) X(ICON_使用者) X(ICON_外觀)     \
    X(ICON_尺寸丈量) X(ICON_平面圖) X(ICON_建築定位) X(ICON_樓層) X(ICON_登出) X(ICON_篩選分類)             \
    X(ICON_訊息提報) X(ICON_設定) X(ICON_返回記錄點) X(ICON_鋼筋) X(ICON_陀螺儀) X(ICON_電子羅盤)           \
    X(ToRightArrow) X(Triangle) X(uLeftBar_BaseRect) X(地圖檔) X(施工圖) X(預設) X(ICON_註冊)               \
    X(ICON_忘記密碼) X(ICON_SYNC) X(ICON_MSG_History) X(ICON_BlueBackground) X(ICON_透視管路)               \
    X(ICON_鋼筋查驗) X(ICON_情境) X(ICON_MSG_NUM) X(ICON_欄位) X(ICON_訊息) X(ICON_查驗) X(Icon_navigation) \
    X(ICON_PIC) X(ICON_Q) X(Icon_map)
// clang-format on

#ifndef Q_MOC_RUN // moc can't read Chinese names
#define ICON(name) name,
// ICON adds a comma to each name, so the values follow the list: ICON_AR is 0, ICON_eye_off is 1.
// A name inserted in between shifts those after it.
enum class EnumICON { ICONS(ICON) };
#undef ICON
#endif

QString toString(EnumICON icon);

} // namespace ui_corvane
