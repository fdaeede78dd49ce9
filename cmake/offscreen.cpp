// Draws into memory, unless QT_QPA_PLATFORM is set.
#include <QByteArray>

[[maybe_unused]] static const bool isOffscreen =
    qEnvironmentVariableIsSet("QT_QPA_PLATFORM") || qputenv("QT_QPA_PLATFORM", "offscreen");
