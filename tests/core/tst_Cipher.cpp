/*
 * Compares AES-256 in CBC mode with a known result in both directions, then checks that a key, an
 * IV or data that don't fit raise std::runtime_error.
 */
#include "core/tools/Cipher.h"

#include <QTest>

class tst_Cipher : public QObject {
    Q_OBJECT

private slots:
    // The first block is a test vector of NIST for AES-256 in CBC mode. The second block is the padding.
    void encryptsAsTheStandardSays()
    {
        const auto key =
            QByteArray::fromHex("603deb1015ca71be2b73aef0857d77811f352c073b6108d72d9810a30914dff4");
        const auto iv = QByteArray::fromHex("000102030405060708090a0b0c0d0e0f");
        const auto plain = QByteArray::fromHex("6bc1bee22e409f96e93d7e117393172a");
        const auto coded = Cipher::Encrypt("AES-256-CBC", plain, key, iv);
        // The 16 bytes of plain text fill a block completely, and the padding still takes a block
        // of its own: 16 + 16 = 32.
        QCOMPARE(coded.size(), 32);
        QCOMPARE(coded.first(16).toHex(), "f58c4c04d6e5f1ba779eabfb5f7bfbd6");
        QCOMPARE(Cipher::Decrypt("AES-256-CBC", coded, key, iv), plain);
    }

    void refusesWhatDoesNotFit()
    {
        const QByteArray key(32, 'k');
        const QByteArray iv(16, 'i');
        const auto coded = Cipher::Encrypt("AES-256-CBC", "text", key, iv);
        QVERIFY_THROWS_EXCEPTION(std::runtime_error,
                                 Cipher::Encrypt("AES-256-CBC", "text", key.first(31), iv));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error,
                                 Cipher::Encrypt("AES-256-CBC", "text", key, iv.first(15)));
        QVERIFY_THROWS_EXCEPTION(std::runtime_error,
                                 Cipher::Decrypt("AES-256-CBC", coded.first(15), key, iv));
        // A wrong key only shows in the padding, which garbage can match by chance. The fixed key
        // and IV give the same outcome on each run.
        QVERIFY_THROWS_EXCEPTION(std::runtime_error,
                                 Cipher::Decrypt("AES-256-CBC", coded, QByteArray(32, 'x'), iv));
        // Even an empty text is encrypted to one block of padding, so empty data can't be a result
        // of Encrypt().
        QVERIFY_THROWS_EXCEPTION(std::runtime_error, Cipher::Decrypt("AES-256-CBC", {}, key, iv));
    }
};

QTEST_GUILESS_MAIN(tst_Cipher)
#include "tst_Cipher.moc"
