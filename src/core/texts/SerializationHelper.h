#pragma once

#include "core/tools/Cipher.h"
#include "platform/data/JsonReader.h"
#include "platform/data/JsonWriter.h"
#include "platform/time/Event.h"

#include <optional>
#include <stdexcept>

// Reads packaged language files. They are plain JSON or encrypted: JSON in Base64, encrypted with AES-256 and
// the SecretKey, in Base64 again. Throws a std::runtime_error for anything else.
class SerializationHelper {
public:
    // Returns nullopt for an empty text.
    template<class T> static std::optional<T> Load(const QString &text);
    template<class T> static std::optional<T> DeserializeMethod(const QString &text);
    template<class T> static QString SerializeMethod(const T &object);

    // Writes the encrypted form if IsCache is set, and raises Saved.
    template<class T> static void Save(const QString &path, const std::optional<T> &object, bool IsCache);
    static inline Event<> Saved; // the translator reloads its files

    // Returns the text unchanged if it is empty, or if the key doesn't have 32 or the IV 16 bytes.
    static QString EncryptToBase64_Aes(const QString &text, const QByteArray &key, const QByteArray &IV);
    static QString DecryptStringFromBase64_Aes(const QString &text, const QByteArray &key,
                                               const QByteArray &IV);

    // The key has 32 characters and the IV 16. Invalid input returns nullopt or an empty array.
    static std::optional<QByteArray> EncryptAES(const QByteArray &bytes, const QString &key,
                                                const QString &IV);
    static QByteArray DecryptAES(const QByteArray &bytes, const QString &key, const QString &IV);

    static QString ResourcesLoadText(const QString &path); // "" if there is no such resource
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
