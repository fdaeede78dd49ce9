/*
 * Fixes the exact DES output and the zero padding of the 32-byte block cipher, so that stored data
 * stays readable.
 */
#include "core/settings/Crypto.h"

#include <QtTest>

class tst_Crypto : public QObject {
    Q_OBJECT

private slots:
    void desIsWhatOtherBuildsRead()
    {
        QCOMPARE(Crypto::desEncryptBase64("{\"COMID\":12}"), "WrpA7SL2LkM4psWYDnZEuA==");
        QCOMPARE(Crypto::desDecryptBase64("WrpA7SL2LkM4psWYDnZEuA==\n"), "{\"COMID\":12}");
        // The last text decodes to 8 bytes, a whole block, but the block with the padding is
        // missing.
        for (const char *broken : {"", "WrpA", "?", "WrpA7SL2LkM="})
            QVERIFY_THROWS_EXCEPTION(std::runtime_error, Crypto::desDecryptBase64(broken));
    }

    void rijndaelKeepsItsPadding()
    {
        // Must come first: the key is static and isn't set until the next line.
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, Crypto::EncryptRJ256("text"));
        Crypto::RJ256Key = "0123456789abcdef0123456789ABCDEF";
        Crypto::RJ256IV = "fedcba9876543210FEDCBA9876543210";
        const QByteArray text = "a text of more than one block of 32";
        const QByteArray coded = Crypto::EncryptRJ256(text);
        QCOMPARE(QByteArray::fromBase64(coded).size(), 64);
        // The 35 bytes are filled up to 64 with zeros, and decrypting leaves these 29 zeros in
        // place.
        QCOMPARE(Crypto::DecryptRJ256(coded), text.leftJustified(64, '\0'));
    }
};

QTEST_GUILESS_MAIN(tst_Crypto)
#include "tst_Crypto.moc"
