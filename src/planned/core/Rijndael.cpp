#include "core/settings/Crypto.h"
#include "core/tools/Cipher.h"

#include <mcrypt.h>
#include <memory>
#include <stdexcept>

namespace {

constexpr int rijndaelSize = 32;

QByteArray rijndael(QByteArray blocks, decltype(mcrypt_generic) run)
{
    QByteArray key = Crypto::RJ256Key;
    QByteArray iv = Crypto::RJ256IV;
    if (key.size() != rijndaelSize || iv.size() != rijndaelSize || blocks.size() % rijndaelSize)
        throw std::runtime_error("The key, IV or text has a wrong length.");
    const std::unique_ptr<std::remove_pointer_t<MCRYPT>, decltype(&mcrypt_module_close)> cipher(
        mcrypt_module_open(const_cast<char *>("rijndael-256"), nullptr, const_cast<char *>("cbc"), nullptr),
        mcrypt_module_close);
    if (!cipher || mcrypt_generic_init(cipher.get(), key.data(), rijndaelSize, iv.data()) < 0)
        throw std::runtime_error("The cipher is not available.");
    run(cipher.get(), blocks.data(), int(blocks.size()));
    mcrypt_generic_deinit(cipher.get());
    return blocks;
}

} // namespace

QByteArray Crypto::EncryptRJ256(const QByteArray &text)
{
    const qsizetype blocks = (text.size() + rijndaelSize - 1) / rijndaelSize;
    return rijndael(text.leftJustified(blocks * rijndaelSize, '\0'), mcrypt_generic).toBase64();
}

QByteArray Crypto::DecryptRJ256(const QByteArray &text)
{
    return rijndael(Cipher::FromBase64(text), mdecrypt_generic);
}
