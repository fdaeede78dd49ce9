/*
 * Writes up to 1 MB as whole KB, so 1 gives "1024 KB", and larger sizes with at most two decimals.
 */
#include "shell/home/SizeText.h"

#include <QLocale>

#include <cmath>

QString sizeText(double MB)
{
    if (MB <= 1)
        return QString::number(MB * 1024, 'f', 0) + " KB";
    return QString::number(std::round(MB * 100) / 100, 'f', QLocale::FloatingPointShortest) + " MB";
}
