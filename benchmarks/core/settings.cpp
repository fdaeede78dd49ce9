// Loading a "user.save" with 5,000 residents, against OpenSSL and Boost.JSON alone with the same text.
#include "Compare.h"
#include "core/settings/UserSetting.h"
#include "core/tools/Debug2.h"
#include "platform/data/WholeFile.h"

#include <QTemporaryDir>

#include <boost/json/parse.hpp>
#include <openssl/evp.h>

namespace {

void addResidents(UserSetting &user)
{
    auto &data = user.com_inhabitants.emplace()[12].data;
    for (int i = 0; i < 5000; ++i) {
        const QString number = QString::number(i);
        UserSetting::InhabitantsData::HidData::InhabitantData resident;
        resident.type = "inhabitant";
        resident.account = "resident" + number;
        // The integer division puts two residents into each house: 0 and 1 into H0, 4998 and 4999
        // into H2499.
        resident.hid = "H" + QString::number(i / 2);
        resident.iintid = "A" + number;
        resident.iname = "王小明" + number;
        resident.isex = i % 2;
        resident.iemail = "resident" + number + "@example.com";
        resident.buildno = "B" + QString::number(i % 12);
        resident.floor = QString::number(i % 30) + "F";
        resident.haddr_number = number;
        resident.htype = "1";
        // The first resident creates the house and its list. The second must find that list,
        // because another emplace() would drop the first resident.
        auto &house = data[resident.hid];
        if (!house.inhabitant)
            house.inhabitant.emplace();
        house.inhabitant->append(resident);
    }
}

boost::json::value plainLoad(const QByteArray &text)
{
    const auto bytes = [](const char *text) { return reinterpret_cast<const uchar *>(text); };
    QByteArray coded(text.size(), Qt::Uninitialized);
    const auto buffer = reinterpret_cast<uchar *>(coded.data());
    int size = EVP_DecodeBlock(buffer, bytes(text.constData()), int(text.size()));
    // EVP_DecodeBlock() counts padding as decoded bytes, so each '=' is taken off: 8 characters
    // with one '=' give 6 bytes, of which 5 are data. Otherwise the decryption would get extra
    // bytes at the end.
    size -= int(text.count('='));
    std::string json(size_t(size), '\0');
    const auto target = reinterpret_cast<uchar *>(json.data());
    int rest = 0;
    EVP_CIPHER_CTX *context = EVP_CIPHER_CTX_new();
    EVP_DecryptInit_ex(context, EVP_des_ede3_cbc(), nullptr, bytes("GlomaDriGlomaDriGlomaDri"),
                       bytes("Brim Tol"));
    // size is the length of the input before the call and the number of written bytes after it.
    // The final call continues behind these and sets rest, so the text has size + rest bytes,
    // without the cipher's padding.
    EVP_DecryptUpdate(context, target, &size, buffer, size);
    EVP_DecryptFinal_ex(context, target + size, &rest);
    EVP_CIPHER_CTX_free(context);
    json.resize(size_t(size + rest));
    return boost::json::parse(json);
}

} // namespace

int main()
{
    Debug2::DebugEnabled = false;
    const QTemporaryDir folder;
    SettingFile::LocalDataPath = folder.path();
    UserSetting user;
    addResidents(user);
    // The app writes the file itself, so both sides load the same text.
    if (!user.Save())
        return 1;
    const QByteArray text = *WholeFile::read(folder.filePath("user.save"));

    // The file has been read before, so this measures decoding, decrypting and parsing alone.
    const double plain = timed([&] { plainLoad(text); });
    // A new object in each round, so that nothing loaded earlier is left in it.
    const double ours = timed([] { UserSetting().Load(); });
    return report("settings", ours, plain, 1.5);
}
