#pragma once

#include <QString>

// The size of a download as text: "614 KB", "2.5 MB".
QString sizeText(double MB);
