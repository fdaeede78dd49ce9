#pragma once

#include <QIODevice>
#include <QtEndian>

#include <stdexcept>

// Reads little-endian numbers from a stream. Throws at the end of the stream.
class ByteArray {
public:
    static qint32 ReadInt(QIODevice &stream) { return read<qint32>(stream); }
    static quint16 ReadUShort(QIODevice &stream) { return read<quint16>(stream); }

private:
    template<class Number> static Number read(QIODevice &stream)
    {
        char bytes[sizeof(Number)];
        if (stream.read(bytes, sizeof bytes) != sizeof bytes)
            throw std::runtime_error("The stream ends within a number.");
        return qFromLittleEndian<Number>(bytes);
    }
};
