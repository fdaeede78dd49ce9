#pragma once

#include "core/tools/Cipher.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "platform/time/Event.h"

#include <optional>
#include <stdexcept>

// Reads packaged language files. They are plain JSON, or protected: Base64 of the AES-256 encryption, under
// the SecretKey, of a second Base64 text that holds the JSON. What is neither raises a std::runtime_error.
class SerializationHelper {
public:
    // An empty text gives nothing.
    template<class T> static std::optional<T> Load(const QString &text);
    template<class T> static std::optional<T> DeserializeMethod(const QString &text);
    template<class T> static QString SerializeMethod(const T &object);

    // Writes the protected form, if IsCache, and raises Saved.
    template<class T> static void Save(const QString &path, const std::optional<T> &object, bool IsCache);
    static inline Event<> Saved; // the translator reads its files anew

    // Without a text, a key of 32 and an IV of 16 bytes the text comes back unchanged.
    static QString EncryptToBase64_Aes(const QString &text, const QByteArray &key, const QByteArray &IV);
    static QString DecryptStringFromBase64_Aes(const QString &text, const QByteArray &key,
                                               const QByteArray &IV);

    // Key and IV are texts of 32 and 16 characters. Invalid input gives nothing, or an empty array.
    static std::optional<QByteArray> EncryptAES(const QByteArray &bytes, const QString &key,
                                                const QString &IV);
    static QByteArray DecryptAES(const QByteArray &bytes, const QString &key, const QString &IV);

    static QString ResourcesLoadText(const QString &path); // "" when there is none
    static bool ResourcesExist(const QString &path);

private:
    static QString unprotect(const QString &text);
    static void saveProtected(const QString &path, const QString &text);
};

template<class T> std::optional<T> SerializationHelper::Load(const QString &text)
{
    T object;
    if (text.isEmpty())
        return {};
    if (JsonReader(JsonReader::Records).read(text.toUtf8(), object))
        return object;
    return DeserializeMethod<T>(unprotect(text));
}

template<class T> std::optional<T> SerializationHelper::DeserializeMethod(const QString &text)
{
    T object;
    if (text.isEmpty())
        return {};
    if (!JsonReader(JsonReader::Records).read(Cipher::FromBase64(text.toLatin1()), object))
        throw std::runtime_error("The text holds no such object.");
    return object;
}

template<class T> QString SerializationHelper::SerializeMethod(const T &object)
{
    return QString::fromLatin1(JsonWriter::write(object, JsonWriter::KeepNulls).toBase64());
}

template<class T>
void SerializationHelper::Save(const QString &path, const std::optional<T> &object, bool IsCache)
{
    if (!object)
        return;
    if (IsCache)
        saveProtected(path, SerializeMethod(*object));
    Saved.raise();
}
