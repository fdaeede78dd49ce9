/*
 * Fills 16 bytes from Qt's global generator, then overwrites the six bits that mark a random UUID.
 */
#include "platform/data/UUID.h"

#include <QRandomGenerator>
#include <QUuid>

QString newUUID()
{
    std::array<quint32, 4> numbers;
    QRandomGenerator::global()->fillRange(numbers.data(), qsizetype(numbers.size()));
    auto *bytes = reinterpret_cast<uchar *>(numbers.data());
    // The lower half stays random: 0xab becomes 0x4b.
    bytes[6] = (bytes[6] & 0x0f) | 0x40; // version 4: random
    bytes[8] = (bytes[8] & 0x3f) | 0x80; // variant of RFC 4122
    return QUuid::fromRfc4122(QByteArrayView(bytes, sizeof numbers)).toString(QUuid::WithoutBraces);
}
