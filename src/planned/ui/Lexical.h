#pragma once

#include <QString>

namespace Welmar::DatetimePicker {

// Short names of the months.
class Lexical {
public:
#ifndef Q_MOC_RUN // it can't read such names
    enum class Words { 一月, 二月, 三月, 四月, 五月, 六月, 七月, 八月, 九月, 十月, 十一月, 十二月 };
#endif
    enum class Lang { zhtw, en };

    static QString Get(Lang Lang, Words Word)
    {
        constexpr const char *names[][12] = {
            {"一", "二", "三", "四", "五", "六", "七", "八", "九", "十", "十一", "十二"},
            {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"},
        };
        return names[int(Lang)][int(Word)];
    }
};

} // namespace Welmar::DatetimePicker
