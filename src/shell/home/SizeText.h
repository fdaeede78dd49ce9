#pragma once

#include <QString>

// How large a download is: "614 KB", "2.5 MB".
QString sizeText(double MB);
