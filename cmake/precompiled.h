// Headers that nearly all sources need and that rarely change.
#pragma once

#include <QColor>
#include <QDateTime>
#include <QDebug>
#include <QHash>
#include <QList>
#include <QMap>
#include <QObject>
#include <QPointF>
#include <QPointer>
#include <QQmlEngine>
#include <QQuickItem>
#include <QString>
#include <QStringList>
#include <QUrl>
#include <QVariant>
#include <QVector3D>

#include <boost/json/value.hpp>

#include <algorithm>
#include <cmath>
#include <coroutine>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <variant>
#include <vector>
