/*
 * Wraps one equipment line of a repair report and translates its JSON columns: e_pics into photos
 * and e_components into component records. The facility and the report are looked up when first
 * needed and then kept in the object. Set_DB_Eq_Component() also saves the line, whereas
 * Set_e_condition(), ReplaceImage() and ReplaceComponents() change it only in memory, so their
 * caller has to save it.
 */
#include "storage/views/inter_DB_Rsc_Equip.h"

#include "core/settings/MainSetting.h"
#include "platform/data/Reflect.h"
#include "storage/outbox/JsonParts.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility.h"
#include "storage/records/DB_Rsc_Equip.h"
#include "storage/records/DB_Rsc_Post.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Eq_Component.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Post.h"

namespace {

struct Image { // DB_Rsc_Equip::e_pics
    RECORD(Image)
    FIELD_SET(QString, pic1, "");
    FIELD_SET(QString, pic2, "");
    FIELD_SET(QString, pic3, "");
};

struct NamedComponent { // of DB_Rsc_Equip::e_components
    RECORD(NamedComponent)
    FIELD(QString, id);
    FIELD(QString, name);
};

REFLECT(Image)
REFLECT(NamedComponent)

} // namespace

QString inter_DB_Rsc_Equip::ImageDetail::GetUrl(float ThumbSize) const
{
    // A photo that can still be sent is addressed by its own name. This test comes first because
    // the next one rejects names with slashes.
    if (PhotoFiles::canSend(FileName))
        return FileName;
    // The name is appended to a folder path, so it must be a plain file name: "a/b.jpg" gives an
    // empty address.
    if (FileName.isEmpty() || FileName.contains('\\') || FileName.contains('/'))
        return {};
    const QString place = comid + '/' + threadid + '/' + FileName;
    // A negative size asks for the stored file itself. Any other size goes to the image service,
    // for example 200 as thumb=200.
    if (ThumbSize < 0)
        return MainSetting::Remote_Server() + "datadisk/dorel_equip/repair/" + place;
    return MainSetting::Remote_Server() + MainSetting::Remote_Yii_rsc +
           "v1/image/api-request&shonly=1&thumb=" + QString::number(ThumbSize) + "&file=" + place;
}

// Builds the line in memory without saving it. `comid` comes from the report, not from the
// facility.
std::shared_ptr<DB_Rsc_Equip> inter_DB_Rsc_Equip::CreateNew(const inter_DB_Rsc_Post &P,
                                                            const inter_DB_Facility &F)
{
    const auto line = std::make_shared<DB_Rsc_Equip>();
    line->comid = P.Rsc_Post->comid;
    line->rsc_id = P.Rsc_Post->id;
    line->c_date = DateTime::now();
    line->e_seq = F.Facility->seq;
    return line;
}

inter_DB_Rsc_Equip::inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr) : Rsc_Equip(std::move(dbr))
{
    // Reads the report just for its threadid, which the image addresses need. The other
    // constructor avoids this lookup if the caller knows the threadid.
    if (const auto report = Rsc_Post())
        threadid = report->threadid;
}

inter_DB_Rsc_Equip::inter_DB_Rsc_Equip(std::shared_ptr<DB_Rsc_Equip> dbr, const QString &threadid)
    : Rsc_Equip(std::move(dbr)), threadid(threadid)
{}

std::shared_ptr<inter_DB_Facility> inter_DB_Rsc_Equip::Facility()
{
    // A facility that isn't found leaves the pointer null, so the next call looks again.
    if (!m_Facility)
        m_Facility = inter_DB_Facility::GetById(Rsc_Equip->e_seq);
    return m_Facility;
}

void inter_DB_Rsc_Equip::KeepFacility(const inter_DB_Rsc_Equip &before)
{
    // The line's own lookup goes first. Only if it finds nothing, for example because the facility
    // is deleted, is the view of `before` taken over, and that is null unless `before` had already
    // loaded it.
    if (!Facility())
        m_Facility = before.m_Facility;
}

std::shared_ptr<DB_Rsc_Post> inter_DB_Rsc_Equip::Rsc_Post()
{
    if (!m_Rsc_Post) {
        if (const auto report = inter_DB_Rsc_Post::Get_Repair_Record(QString::number(Rsc_Equip->rsc_id)))
            m_Rsc_Post = report->Rsc_Post;
    }
    return m_Rsc_Post;
}

int inter_DB_Rsc_Equip::e_condition() const { return Rsc_Equip->e_condition; }
void inter_DB_Rsc_Equip::Set_e_condition(int condition) { Rsc_Equip->e_condition = condition; }

QStringList inter_DB_Rsc_Equip::e_condition_LIST()
{
    QStringList names;
    for (const auto &[code, name] : codeNames<e_conditionEnum>())
        names.append(name);
    return names;
}

QList<inter_DB_Rsc_Equip::ImageDetail> inter_DB_Rsc_Equip::GetImages() const
{
    const Image image = JsonColumn::record<Image>(Rsc_Equip->e_pics);
    const QString comid = QString::number(Rsc_Equip->comid);
    // There are three entries even if places are unused, so an index is a place. An unused place
    // has an empty FileName.
    return {{image.pic1, comid, threadid}, {image.pic2, comid, threadid}, {image.pic3, comid, threadid}};
}

QList<inter_DB_Rsc_Equip::ImageDetail> inter_DB_Rsc_Equip::WaitingImages() const
{
    QList<ImageDetail> images;
    for (const QString &photo : JsonParts::unplaced(Rsc_Equip->e_pics))
        images.append({photo, QString::number(Rsc_Equip->comid), threadid});
    return images;
}

void inter_DB_Rsc_Equip::ReplaceImage(const QStringList &Images)
{
    // An empty list leaves the photos as they are. To clear the three places, pass a list with one
    // empty name.
    if (Images.isEmpty())
        return;
    Image image;
    // Missing entries become empty and those after the third are ignored: a list with just "a.jpg"
    // fills pic1 and empties the other two.
    image.pic1 = Images.value(0, "");
    image.pic2 = Images.value(1, "");
    image.pic3 = Images.value(2, "");
    // Carries over the photos without a place from the old text, which the new Image doesn't
    // contain.
    Rsc_Equip->e_pics = JsonParts::withUnplaced(Rsc_Equip->e_pics, JsonColumn::text(image));
}

db_inter::List<DB_Eq_Component> inter_DB_Rsc_Equip::DB_Eq_Component() const
{
    const auto known = inter_DB_Eq_Component::DB_Eq_Components();
    // Inside this class DB_Eq_Component names the method, so the record type needs the leading
    // `::`.
    db_inter::List<::DB_Eq_Component> components;
    for (const NamedComponent &named : JsonColumn::list<NamedComponent>(Rsc_Equip->e_components)) {
        auto component = known.value(named.id);
        // An id that the table doesn't know still gives a component, built from the name stored in
        // the line. Its comid and category are -1, and an id that isn't a number becomes 0.
        if (!component) {
            component = std::make_shared<::DB_Eq_Component>();
            component->id = named.id.toInt();
            component->name = named.name;
            component->comid = component->category = -1;
        }
        components.append(component);
    }
    return components;
}

void inter_DB_Rsc_Equip::Set_DB_Eq_Component(const db_inter::List<::DB_Eq_Component> &components)
{
    ReplaceComponents(components);
    db_inter::Save(*Rsc_Equip);
}

void inter_DB_Rsc_Equip::ReplaceComponents(const db_inter::List<::DB_Eq_Component> &components)
{
    QList<NamedComponent> named;
    // The name is stored beside the id so that DB_Eq_Component() can show it even if the id is
    // unknown later.
    for (const auto &component : components)
        named.append({QString::number(component->id), component->name});
    Rsc_Equip->e_components = JsonColumn::text(named);
}

db_inter::List<DB_Eq_Component> inter_DB_Rsc_Equip::DB_Eq_Component_Selectable()
{
    db_inter::List<::DB_Eq_Component> components;
    // Without a facility nothing can be selected, and the list stays empty.
    if (const auto facility = Facility()) {
        for (const auto &[id, component] : inter_DB_Eq_Component::DB_Eq_Components()) {
            // The numeric category is compared as text: category 4 matches the sysname "4" but not
            // "04".
            if (QString::number(component->category) == facility->Facility->sysname)
                components.append(component);
        }
    }
    return components;
}
