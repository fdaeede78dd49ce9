/*
 * Takes in uploaded photos, files them in a PhotoStore under paths that tell their owner, and
 * serves them again in full or as thumbnails. The constructor registers a handler for each route;
 * the handlers capture this, so the object has to live as long as requests can arrive. An upload
 * handler checks the form, decodes and stores the bytes, and sets visit.accepted only after that,
 * so a refused upload returns before this step. The stored path is the sole link between an upload
 * and a later request for it.
 */
#include "practice/sync/PhotoApi.h"

#include "practice/sync/PhotoStore.h"
#include "practice/sync/ServerTables.h"

#include "storage/records/DB_Facility_Pic.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QFileInfo>
#include <QImage>

namespace json = boost::json;

namespace {

// Roots of the paths in the store. The requested path is used as the key, so each root has to
// begin with one of the folders that the URL pattern in the constructor lets through.
const QString reports = "rsc/uploads/post/";
const QString facilities = "rsc/uploads/equip/";
const QString maintenance = "rsc/uploads/maintain-log/";
const QString patrols = "rsc/uploads/patrol/";
const QString counts = "rsc/uploads/inventory/";
const QString assets = "datadisk/inventory_file/";

QString text(const std::string &utf8) { return QString::fromStdString(utf8); }

// Takes the first field with a file name, whatever the field itself is called. The pointer refers
// into the visit's form.
const SentForm::Field *fileOf(Visit &visit)
{
    for (const SentForm::Field &field : visit.form.fields) {
        if (!field.file.empty())
            return &field;
    }
    visit.notes << "there is no file";
    return nullptr;
}

// Ignores errors, as PHP does.
std::string fromBase64(Visit &visit, const std::string &encoded)
{
    const QByteArray text = QByteArray::fromStdString(encoded);
    // The strict decoding only serves to note bad input. The result comes from the lenient one
    // below, which skips invalid characters, so damaged text still yields the bytes that can be
    // decoded, possibly none.
    const auto bytes = QByteArray::fromBase64Encoding(text, QByteArray::AbortOnBase64DecodingErrors);
    if (!bytes || (*bytes).isEmpty())
        visit.notes << "the photo isn't in Base64";
    return QByteArray::fromBase64(text).toStdString();
}

void refuse(Visit &visit) { visit.answer({{"status", "error"}, {"message", "invalid picture"}}); }

} // namespace

PhotoApi::PhotoApi(const Company &company, Reception &reception, BackEnd &repairs, BackEnd &assets,
                   ServerTables &tables, PhotoStore &photos)
    : m_company(company), m_tables(tables), m_photos(photos)
{
    repairs.post("v1/image/api-upload", [this](Visit &visit, const auto &) { keepReportPhoto(visit); });
    repairs.post("v1/image/api-upload-maintain",
                 [this](Visit &visit, const auto &) { keepRecordPhotos(visit, maintenance); });
    repairs.post("v1/image/api-upload-patrol",
                 [this](Visit &visit, const auto &) { keepRecordPhotos(visit, patrols); });
    repairs.post("v1/image/api-upload-inventory",
                 [this](Visit &visit, const auto &) { keepCountPhoto(visit); });
    repairs.postWithToken("v1/image/api-upload-facility",
                          [this](Visit &visit, const auto &) { changeFacilityPhoto(visit); });
    assets.postWithToken("v1/sync/api-upload-picture",
                         [this](Visit &visit, const auto &) { keepAssetPhoto(visit); });

    repairs.get("v1/image/api-request", [this](Visit &visit) { showThumbnail(visit); });
    // The group leaves out the leading slash, so that it equals a key in the store:
    // /rsc/uploads/patrol/27/a.jpg is looked up as rsc/uploads/patrol/27/a.jpg.
    reception.get("/((?:rsc/uploads|datadisk)/.+)", [this](Visit &visit) { show(visit); });
}

QString PhotoApi::reportFolder(const std::string &community, const std::string &thread)
{
    // Ends in a slash because keep joins folder and name without adding one. Community 27 and
    // thread abc give rsc/uploads/post/27/abc/.
    return reports + text(community) + '/' + text(thread) + '/';
}

QString PhotoApi::keep(PhotoStore &photos, const QString &folder, const QString &fileName,
                       const std::string &bytes)
{
    const QByteArray content = QByteArray::fromStdString(bytes);
    // Only the suffix of the sent name survives, in its original case: pump.JPG becomes the hash
    // and ".JPG". The same bytes sent with another suffix are therefore kept as a second file.
    const QString name = QCryptographicHash::hash(content, QCryptographicHash::Md5).toHex() + '.' +
                         QFileInfo(fileName).suffix();
    photos.keep(folder + name, content);
    return name;
}

void PhotoApi::keepReportPhoto(Visit &visit)
{
    visit.expectForm({"comid", "company_id", "comid", "tid", "file"});
    const SentForm::Field *file = fileOf(visit);
    // The thread is a part of the folder. Without it, photos of different reports would end up
    // together.
    if (!file || visit.field("tid").empty())
        return refuse(visit);
    const QString folder = reportFolder(visit.field("comid"), visit.field("tid"));
    visit.answer({{"name", keep(m_photos, folder, text(file->file), file->value).toStdString()}});
    visit.accepted = true;
}

void PhotoApi::keepRecordPhotos(Visit &visit, const QString &root)
{
    // The root also tells the forms apart: maintenance sends a date, mdate, where patrols send a
    // logId.
    if (root == maintenance)
        visit.expectForm({"comid", "company_id", "mdate", "comid", "pics"});
    else
        visit.expectForm({"comid", "company_id", "logId", "comid", "pics"});
    json::error_code error;
    const json::value pictures = json::parse(visit.field("pics"), error);
    // An empty text is a parse error as well. An empty array is accepted and gives an empty list
    // of names.
    if (error || !pictures.is_array())
        return refuse(visit);
    json::array names;
    for (const json::value &picture : pictures.as_array()) {
        const std::string bytes = fromBase64(visit, json::value_to<std::string>(picture.at("base64")));
        const QString folder = text(visit.field("comid")) + '/';
        // The device sends no file name, so "photo.jpg" just supplies the suffix. The answered
        // name begins with the community but leaves out the root, as in 27/HASH.jpg.
        const QString name = folder + keep(m_photos, root + folder, "photo.jpg", bytes);
        names.push_back(json::object{{"name", name.toStdString()}});
    }
    visit.answer({{"names", names}});
    visit.accepted = true;
}

void PhotoApi::keepCountPhoto(Visit &visit)
{
    visit.expectForm({"comid", "company_id", "comid", "stock_code", "file_name", "file"});
    const QString name = text(visit.field("file_name"));
    // This is only noted, not refused, since keep takes no more than the suffix from the name.
    if (name.contains('/') || name.contains('\\'))
        visit.notes << "file_name has folders";
    const QString folder = counts + text(visit.field("comid")) + '/' + text(visit.field("stock_code")) + '/';
    // The name is made of the hash and the suffix, so splitting it at the dot gives file_md5 and
    // file_ext without hashing again.
    const QFileInfo kept(keep(m_photos, folder, name, fromBase64(visit, visit.field("file"))));
    // Both codes are answered as numbers, though they arrive as text. Text that doesn't begin with
    // a number becomes 0.
    visit.answer({{"comid", std::atoi(visit.field("comid").c_str())},
                  {"stock_code", std::atoi(visit.field("stock_code").c_str())},
                  {"file_name", name.toStdString()},
                  {"file_ext", kept.suffix().toStdString()},
                  {"file_md5", kept.baseName().toStdString()}});
    visit.accepted = true;
}

void PhotoApi::changeFacilityPhoto(Visit &visit)
{
    // Case doesn't matter here. Whatever isn't "add" counts as a removal.
    const bool adds = text(visit.field("act")).toLower() == "add";
    std::vector<std::string> fields{"comid", "company_id", "comid", "equips", "ausername", "act", "picnum"};
    if (adds)
        fields.insert(fields.end(), {"base64", "fname"});
    visit.expectForm(fields);

    const int facility = std::atoi(visit.field("equips").c_str());
    const int slot = std::atoi(visit.field("picnum").c_str());
    // Starts from the row that already describes this slot of the facility, if there is one, so
    // that fields not set below keep their values. If several rows match, the last one is used.
    DB_Facility_Pic picture;
    for (const DB_Facility_Pic &each :
         m_tables.all<DB_Facility_Pic>(std::atoi(visit.field("comid").c_str()))) {
        if (each.equip_seq == facility && each.pic_order == slot)
            picture = each;
    }
    picture.comid = std::atoi(visit.field("comid").c_str());
    picture.equip_seq = facility;
    picture.pic_order = slot;
    picture.e_date = m_tables.now();
    picture.e_user = text(visit.field("ausername"));
    // A removal only marks the row. Its hash and link stay as they were, and the file remains in
    // the store.
    picture.is_del = adds ? "0" : "1";
    if (adds) {
        std::string bytes = fromBase64(visit, visit.field("base64"));
        // Has to come before the hash is taken: pic_md5 must describe the bytes as stored, because
        // keep hashes those same bytes to name the file.
        if (m_company.habits.encodesPhotos)
            bytes += Habits::newEncoding;
        const QByteArray digest =
            QCryptographicHash::hash(QByteArray::fromStdString(bytes), QCryptographicHash::Md5);
        picture.pic_md5 = digest.toHex();
        picture.pic_ext = "jpg";
        picture.pic_name = text(visit.field("fname"));
        // Photos are spread over subfolders by the first two digits of their hash. For community
        // 27 and a hash beginning with 3fa9, the folder is 27/3f/ and the link 27/3f/3fa9….jpg,
        // relative to the facilities root.
        const QString folder = QString::number(picture.comid) + '/' + picture.pic_md5.left(2) + '/';
        picture.pic_link = folder + keep(m_photos, facilities + folder, "photo.jpg", bytes);
    }
    picture.sync_time = {}; // set a new time, or devices won't notice the change
    m_tables.add(picture);
    visit.answer({{"status", "success"}});
    visit.accepted = true;
}

void PhotoApi::keepAssetPhoto(Visit &visit)
{
    visit.expectForm({"comid", "company_id", "comid", "companyid", "folder", "file"});
    const SentForm::Field *file = fileOf(visit);
    const QString folder = text(visit.field("folder"));
    // The folder becomes a part of the path as it is, so just the two names of the layout are let
    // through.
    if (!file || (folder != "property" && folder != "product"))
        return refuse(visit);
    // Community 0 stands for the company itself: with companyid 3 the owner is company/3, while
    // community 27 gives 27.
    const QString owner = visit.field("comid") == "0" ? "company/" + text(visit.field("companyid"))
                                                      : text(visit.field("comid"));
    // The file keeps the name it was sent with. Unlike photos named by their hash, a second upload
    // of the same name replaces the first.
    m_photos.keep(assets + owner + '/' + folder + '/' + text(file->file),
                  QByteArray::fromStdString(file->value));
    visit.answer({{"status", "success"}});
    visit.accepted = true;
}

void PhotoApi::show(Visit &visit) const
{
    QString path = text(visit.request.matches[1]);
    // Both names stand for the same folder.
    if (const QString other = "datadisk/dorel_equip/repair/"; path.startsWith(other))
        path = reports + path.mid(other.size());
    const QByteArray bytes = m_photos.find(path);
    // Null means that the path is unknown. A stored file without content isn't null and is still
    // served.
    if (bytes.isNull())
        return visit.answerUnknown();
    // The type is chosen by the end of the path alone; the bytes aren't examined.
    visit.response.set_content(bytes.toStdString(), path.endsWith(".pdf") ? "application/pdf" : "image/jpeg");
}

void PhotoApi::showThumbnail(Visit &visit) const
{
    visit.expectQuery({"r", "shonly", "thumb", "file"});
    // The file is given relative to the root for reports, so thumbnails exist for those photos
    // only. An unknown path gives no bytes and so a null image, which is caught below.
    const QImage picture = QImage::fromData(m_photos.find(reports + text(visit.asked("file"))));
    // Fractions are cut off, so 120.5 gives 120. A missing or unreadable size becomes 0 and is
    // answered as unknown.
    const int size = int(std::atof(visit.asked("thumb").c_str()));
    if (picture.isNull() || size <= 0)
        return visit.answerUnknown();
    QByteArray bytes;
    QBuffer buffer(&bytes);
    // The picture is fitted into a square and keeps its proportions: with a size of 160, 640 by
    // 480 becomes 160 by 120. Smaller pictures are enlarged.
    picture.scaled(size, size, Qt::KeepAspectRatio, Qt::SmoothTransformation).save(&buffer, "JPG");
    visit.response.set_content(bytes.toStdString(), "image/jpeg");
}
