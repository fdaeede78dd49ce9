#pragma once

#include <QStringList>

// The pages of the viewer's menu. A page's ID is the name of its member.
enum class PageNameEnum {
    主選單,
    主選單_樓層,
    主選單_情境,
    主選單_建築定位,
    主選單_篩選分類,
    主選單_篩選分類_顯示狀態
};

inline QString NameOf(PageNameEnum page)
{
    static const QStringList names{"主選單",          "主選單_樓層",     "主選單_情境",
                                   "主選單_建築定位", "主選單_篩選分類", "主選單_篩選分類_顯示狀態"};
    return names.at(int(page));
}
