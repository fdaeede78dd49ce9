#pragma once

#include "Colleague.h"
#include "core/signin/OAuthController.h"
#include "platform/data/UUID.h"
#include "platform/data/WholeFile.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Rsc_Post_NewPost.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QDir>

// The user of the device, who saves records of one community as the pages do.
class DeviceUser {
public:
    DeviceUser(Ledger &ledger, const JointRows &rows, int seed) : m_ledger(ledger), m_rows(rows), m_dice(seed)
    {}

    // Opens a form, and saves it immediately or after the next synchronisation.
    void work()
    {
        const Form form = open();
        if (form && m_dice.roll(4) == 0)
            m_open << form;
        else if (form)
            form();
    }
    void finishForms()
    {
        for (const Form &form : std::exchange(m_open, {}))
            form();
    }
    void closeForms() { m_open.clear(); } // closes all open forms without saving them

    QStringList log; // everything that was saved, to find the cause of a failure

private:
    using Form = std::function<void()>; // saves the form

    Form open()
    {
        if (OAuthController::homeType == OAuthController::AST)
            return openAsset();
        switch (m_dice.roll(16)) {
        case 8:
            return addLine();
        case 9:
            return deleteLine();
        case 10:
            return takeUp();
        case 11:
            return askForAcceptance();
        case 12:
            return dispose();
        case 13:
        case 14:
            return post();
        case 0:
        case 1:
        case 2:
            return describeLine();
        case 3:
            return writeJournal();
        case 4:
            return walkRound();
        case 5:
            return count();
        case 6:
            return photographFacility();
        default:
            return maintain();
        }
    }

    // Returns one of these rows as a page shows it, or null if the row was deleted.
    template<class Record, class Key> std::shared_ptr<Record> shown(const QList<Key> &keys)
    {
        const QString key = TableMapping::of(recordType<Record>()).PK->name;
        const auto row = db_inter::FindTable<Record>()->template Find<Record>(key, m_dice.pick(keys));
        return row && Ledger::isLive(recordType<Record>(), row.get()) ? row : nullptr;
    }
    template<class Record> static QString nameOf(const Record &record)
    {
        const TableMapping &mapping = TableMapping::of(recordType<Record>());
        const QString key = mapping.PK ? mapping.key(&record).toString() : QString();
        return "user's " + recordType<Record>().name + ' ' +
               (key.isEmpty() || key == "0" ? record.UUID : key);
    }
    // Unique texts and photos, which name the community that they belong to.
    QString text() { return QString("mine%1-%2.").arg(m_rows.community).arg(++m_count); }
    QByteArray photo() { return QString("photo%1-%2.").arg(m_rows.community).arg(++m_count).toUtf8(); }
    template<class Record> void note(const Record &record, const QString &text, const QByteArray &photo = {})
    {
        log << "saves " + nameOf(record) + ": " + text + ' ' + photo;
        m_ledger.expectText(nameOf(record), text);
        if (!photo.isEmpty())
            m_ledger.expectPhoto(nameOf(record) + " photo " + photo, photo);
    }

    // Takes a photo in half of the calls. Returns its path, or an empty text.
    QString photograph(QByteArray *bytes)
    {
        if (m_dice.roll(2) == 0)
            return {};
        *bytes = photo();
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + newUUID() + ".png";
        WholeFile::write(path, *bytes);
        return path;
    }
    template<class Image> static QList<Image> images(const QString &path)
    {
        if (path.isEmpty())
            return {};
        Image image;
        image.name = path;
        return {image};
    }

    Form describeLine()
    {
        const auto line = shown<DB_Rsc_Equip>(m_rows.lines);
        if (!line)
            return {};
        return [=, this] {
            inter_DB_Rsc_Equip view(std::make_shared<DB_Rsc_Equip>(*line), "");
            QStringList names;
            for (const auto &image : view.GetImages())
                names << image.FileName;
            QByteArray photo;
            const bool hasOwn = std::ranges::any_of(
                names, [](const QString &name) { return !name.isEmpty() && !name.startsWith("others"); });
            if (!hasOwn && names.contains("") && !m_photographed.contains(line->id))
                names[names.indexOf("")] = photograph(&photo);
            if (!photo.isEmpty())
                m_photographed.insert(line->id);
            view.ReplaceImage(names);
            view.Rsc_Equip->e_desc = text();
            db_inter::SaveEdit(*line, *view.Rsc_Equip, *db_inter::AsItIs(line));
            note(*line, view.Rsc_Equip->e_desc, photo);
        };
    }

    Form writeJournal()
    {
        const auto works = inter_DB_Rsc_Journal::GetById(m_dice.pick(m_rows.works));
        if (!works)
            return {};
        const auto journal = works->AddNewReportOrEdit(DateTime(2027, 1, 5));
        return [=, this] {
            DB_Rsc_Works_Report report = *journal;
            QByteArray photo;
            QStringList names = JsonColumn::list<QString>(report.pics);
            if (const QString path = photograph(&photo); !path.isEmpty())
                names << path;
            report.pics = JsonColumn::text(names);
            const QString added = text();
            report.log += added;
            db_inter::SaveEdit(*journal, report, *db_inter::AsItIs(journal));
            note(*journal, added, photo);
        };
    }

    Form walkRound()
    {
        const auto round = shown<DB_Patrol_Check_Log>(m_rows.rounds);
        if (!round)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(round);
            const auto log =
                now->status == 0 && !now->deleted_at.isSet() ? now : now->OpenRound(*DB_TableBase_rsc::I());
            if (!log)
                return; // the form can't be saved, because no patrol round is open
            QByteArray photo;
            log->status = -1;
            log->cause = text();
            log->plan_time = DateTime::now().toString(u"HH:mm:ss");
            log->real_patrol_check_name = OAuthController::User().account;
            log->updated_at = DateTime::now();
            log->SetPics(images<DB_Patrol_Check_Log::PatrolImg>(photograph(&photo)));
            db_inter::Save(*log);
            note(*log, log->cause, photo);
        };
    }

    Form count()
    {
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        const auto record = shown<DB_Inventory_Check_Record>(m_rows.counts);
        if (!record)
            return {};
        return [=, this] {
            auto now = db_inter::AsItIs(record);
            if (now->equip_check_box().Enum != State::待盤點)
                now = now->Again();
            QByteArray photo;
            now->Set_equip_check_box(State::盤點異常);
            now->remark = text();
            now->e_date = DateTime::now();
            now->e_user = OAuthController::AutoGetUserFullName();
            now->AddPics(images<DB_Maintenance_Record::MainteanceImg>(photograph(&photo)));
            db_inter::Save(*now);
            note(*now, now->remark, photo);
        };
    }

    Form photographFacility()
    {
        const auto facility = shown<DB_Facility>(m_rows.facilities);
        if (!facility)
            return {};
        const auto photos = inter_DB_Facility(facility).GetFacilityPics();
        return [=, this] {
            QSet<int> taken;
            for (const PhotoSlot &photo : photos)
                taken.insert(photo.I);
            int place = 1;
            while (taken.contains(place))
                ++place;
            if (place > 3)
                return;
            const QByteArray photo = this->photo();
            inter_DB_Facility(facility).UploadFacilityPic(place, photo, &photos);
            log << "saves " + photo + " of facility " + QString::number(facility->seq);
            // A later photo for the same place replaces this expectation.
            m_ledger.expectPhoto(nameOf(*facility) + " place " + QString::number(place), photo);
        };
    }

    Form maintain()
    {
        const auto facility = shown<DB_Facility>(m_rows.facilities);
        if (!facility)
            return {};
        return [=, this] {
            QByteArray photo;
            DB_Maintenance_Record record;
            record.comid = facility->comid;
            record.equip_seq = facility->seq;
            record.maintain = 1;
            record.c_date = DateTime(2027, 1, 5, 8);
            record.remark = text();
            record.SetPics(images<DB_Maintenance_Record::MainteanceImg>(photograph(&photo)));
            db_inter::Save(record);
            note(record, record.remark, photo);
        };
    }

    Form addLine()
    {
        const auto report = shown<DB_Rsc_Post>(m_rows.reports);
        const auto facility = shown<DB_Facility>(m_rows.facilities);
        if (!report || !facility)
            return {};
        return [=, this] {
            inter_DB_Rsc_Post view(report);
            for (const auto &line : view.Facilities()) {
                if (line->Rsc_Equip->e_seq == facility->seq)
                    return;
            }
            const auto line = inter_DB_Rsc_Equip::CreateNew(view, inter_DB_Facility(facility));
            db_inter::Save(*line);
            if (m_dice.roll(2)) // half of the new equipment lines get no description or photo
                return;
            inter_DB_Rsc_Equip edited(std::make_shared<DB_Rsc_Equip>(*line), "");
            QByteArray photo;
            edited.ReplaceImage({photograph(&photo), "", ""});
            edited.Rsc_Equip->e_desc = text();
            db_inter::SaveEdit(*line, *edited.Rsc_Equip, *line);
            note(*line, edited.Rsc_Equip->e_desc, photo);
        };
    }

    // Only deletes equipment lines that were added during the simulation, because other forms use the
    // original ones.
    Form deleteLine()
    {
        const auto report = shown<DB_Rsc_Post>(m_rows.reports);
        const auto lines =
            report ? inter_DB_Rsc_Post(report).Facilities() : QList<std::shared_ptr<inter_DB_Rsc_Equip>>();
        if (lines.isEmpty() || lines.last()->Rsc_Equip->id == 0 ||
            m_rows.lines.contains(lines.last()->Rsc_Equip->id))
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(lines.last()->Rsc_Equip);
            now->is_del = 1;
            m_ledger.deleted += now->e_desc + now->e_pics;
            db_inter::Save(*now);
            log << "deletes " + nameOf(*now);
        };
    }

    Form takeUp()
    {
        const auto report = shown<DB_Rsc_Post>(m_rows.reports);
        if (!report || report->f_statusE() != DB_Rsc_Post::f_statusEnum::新件)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(report);
            if (now->f_statusE() != DB_Rsc_Post::f_statusEnum::新件)
                return;
            now->Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            db_inter::SaveStep(*now);
            expectStep(*now, now->f_status);
        };
    }

    Form askForAcceptance()
    {
        using Progress = DB_Rsc_Post::f_progressEnum;
        const auto vendor = shown<DB_Rsc_Vendor_Mapping>(m_rows.vendors);
        if (!vendor)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(vendor);
            const auto report = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("id", now->rsc_id);
            if (now->progress != int(Progress::處理中) || !report)
                return;
            now->progress = int(Progress::申請驗收);
            db_inter::SaveStep(*now, [&] {
                if (report->f_statusE() != DB_Rsc_Post::f_statusEnum::結案) {
                    // If the report has an unsent step, it is replaced by this one, and doesn't arrive
                    // separately.
                    m_ledger.dropStep(Ledger::stepOf(*report, report->f_status));
                    report->Set_f_statusE(DB_Rsc_Post::f_statusEnum::等待驗收);
                    db_inter::Save(*report);
                }
                db_inter::Save(*inter_DB_Rsc_Post(report).Add_New_Rsc_Validate());
            });
            expectStep(*now, now->progress);
        };
    }

    // Disposes of a facility, and saves the same records as FacilityCount.
    Form dispose()
    {
        using State = DB_Inventory_Check_Record::equip_check_Enum;
        const auto count = shown<DB_Inventory_Check_Record>(m_rows.odd);
        if (!count)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(count);
            const auto facility = db_inter::Find_Facilities_ByID(now->equip_seq).value(0);
            if (now->equip_check_box().Enum != State::盤點異常 || !facility)
                return;
            now->Set_equip_check_box(State::已處分);
            db_inter::SaveStep(*now, [&] {
                facility->t_method = "disposed of";
                db_inter::Save(*facility);
                DB_Facility_Scrap scrap;
                scrap.comid = facility->comid;
                scrap.eq_seq = facility->seq;
                scrap.eq_name = facility->name;
                db_inter::Save(scrap);
            });
            expectStep(*now, int(State::已處分));
        };
    }
    template<class Record> void expectStep(const Record &record, int state)
    {
        log << "step: " + Ledger::stepOf(record, state);
        m_ledger.expectStep(Ledger::stepOf(record, state));
    }

    // Saves a new report, or a reply to this report.
    Form post()
    {
        const auto report = shown<DB_Rsc_Post>(m_rows.reports);
        if (!report)
            return {};
        return [=, this] {
            auto post = inter_DB_Rsc_Post(report).Add_Reply();
            if (m_dice.roll(2))
                post->reply_to.clear();
            post->company_id = "0";
            post->p_company_id = "3";
            QByteArray photo;
            const QString path = photograph(&photo);
            post->pics = JsonColumn::text(path.isEmpty() ? QStringList() : QStringList{path});
            post->f_content = text();
            db_inter::Save(*post);
            note(*post, post->f_content, photo);
        };
    }

    Form book()
    {
        const auto consumable = shown<DB_Consumable>(m_rows.consumables);
        if (!consumable)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(consumable);
            DB_Consumable_Inventory_Log change;
            change.Set_e_change_id(DB_Consumable_Inventory_Log::enum_change_id::B);
            change.change_amount = 1 + m_dice.roll(3);
            change.remark = text();
            Booking::save(change, *now);
            note(change, change.remark);
        };
    }

    Form countAsset()
    {
        const auto asset = shown<DB_Asset>(m_rows.assets);
        if (!asset)
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(asset);
            now->property_status = QString::number(5 + m_dice.roll(6));
            db_inter::Save(*now);
            DB_Asset_Inventory_Record count;
            count.prop_id = now->id;
            count.comid = now->comid;
            count.remark = text();
            db_inter::Save(count);
            note(count, count.remark);
        };
    }

    Form openAsset()
    {
        if (const int kind = m_dice.roll(4); kind < 3)
            return kind < 2 ? book() : countAsset();
        const auto asset = shown<DB_Asset>(m_rows.assets);
        if (!asset)
            return {};
        return [=, this] {
            const QByteArray photo = this->photo();
            inter_DB_Asset(db_inter::AsItIs(asset)).UploadFacilityPic(1, photo);
            log << "saves " + photo + " of asset " + QString::number(asset->id);
            m_ledger.expectPhoto(nameOf(*asset) + " photo", photo);
        };
    }

    Ledger &m_ledger;
    const JointRows &m_rows;
    Dice m_dice;
    QList<Form> m_open;
    QSet<int> m_photographed;
    int m_count = 0;
};
