// Headers that nearly every source needs and that seldom change.
#pragma once

#include <QHash>
#include <QList>
#include <QObject>
#include <QPointF>
#include <QPointer>
#include <QQuickItem>
#include <QString>
#include <QVector3D>

#include <algorithm>
#include <cmath>
#include <coroutine>
#include <functional>
#include <memory>
#include <optional>
#include <vector>
