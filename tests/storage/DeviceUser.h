/*
 * Plays random page actions against the local database, and tells the ledger what must be found on
 * the server afterwards. Each action has two halves: the first reads a row as a page shows it, and
 * returns a function that later applies the change and saves it. While a form waits, a
 * synchronisation can replace the row, so most of these functions read it again or pass both
 * versions on. Saves go through db_inter or the page's own view, then to SavedRows together with
 * the row as it was before. Unique texts, photos and steps become expectations in the ledger, and
 * many texts that the user removes are added to its deleted texts.
 */
#pragma once

#include "Dice.h"
#include "JointRows.h"
#include "Ledger.h"
#include "SavedRows.h"
#include "core/signin/OAuthController.h"
#include "platform/data/UUID.h"
#include "platform/data/WholeFile.h"
#include "storage/records/Booking.h"
#include "storage/records/DB_Asset_Inventory_Record.h"
#include "storage/records/DB_Eq_Component.h"
#include "storage/records/DB_Facility_Scrap.h"
#include "storage/records/DB_Rsc_User_Contact.h"
#include "storage/records/DB_Rsc_Validate.h"
#include "storage/records/JsonColumn.h"
#include "storage/records/PhotoFiles.h"
#include "storage/views/inter_DB_Asset.h"
#include "storage/views/inter_DB_Consumable.h"
#include "storage/views/inter_DB_Facility.h"
#include "storage/views/inter_DB_Rsc_Equip.h"
#include "storage/views/inter_DB_Rsc_Journal.h"
#include "storage/views/inter_DB_Rsc_Post.h"

#include <QDir>

// The user of the device, who saves records of one community as the pages do.
class DeviceUser {
public:
    // While others change the same rows, the user leaves the photos of others alone, so that each photo can
    // be expected to stay.
    enum Company { Alone, WithOthers };

    // Keeps references to the ledger, the saved rows and the joint rows, so all three must outlive
    // this object.
    DeviceUser(Ledger &ledger, SavedRows &saved, const JointRows &rows, Company company, int seed)
        : m_ledger(ledger), m_saved(saved), m_rows(rows), m_isAlone(company == Alone), m_dice(seed)
    {}

    // Opens a form, and saves it immediately or after the next synchronisation. Only one form is open if
    // nobody else works, since the user would otherwise change a version that they have replaced themselves.
    void work()
    {
        // An older form has to be saved before open() reads a row, or the new form could show a
        // version that the older one then replaces.
        if (m_isAlone)
            finishForms();
        // The form is empty if the chosen action isn't possible now, for example because its row
        // was deleted. Then this call saves nothing.
        const Form form = open();
        if (form && m_dice.roll(4) == 0)
            m_open << form;
        else if (form)
            form();
    }
    void finishForms()
    {
        // Empties the list before the first form runs, so each form is saved once, in the order of
        // opening.
        for (const Form &form : std::exchange(m_open, {}))
            form();
    }
    void closeForms() { m_open.clear(); } // closes all open forms without saving them

    QStringList log; // everything that was saved, to find the cause of a failure

private:
    using Form = std::function<void()>; // saves the form

    // Chooses an action and runs its first half. The functions that it returns capture their rows
    // by value, since they may run long after this call, but they also use this object.
    Form open()
    {
        const bool isAsset = OAuthController::homeType == OAuthController::AST;
        using Open = Form (DeviceUser::*)();
        // An action that is listed repeatedly is chosen more often: describeLine has three of the
        // 19 entries, takeUp only one.
        static constexpr Open repairs[]{&DeviceUser::describeLine,  &DeviceUser::describeLine,
                                        &DeviceUser::describeLine,  &DeviceUser::addLine,
                                        &DeviceUser::deleteLine,    &DeviceUser::writeJournal,
                                        &DeviceUser::writeJournal,  &DeviceUser::walkRound,
                                        &DeviceUser::count,         &DeviceUser::maintain,
                                        &DeviceUser::maintain,      &DeviceUser::photographFacility,
                                        &DeviceUser::takeUp,        &DeviceUser::askForAcceptance,
                                        &DeviceUser::dispose,       &DeviceUser::post,
                                        &DeviceUser::post,          &DeviceUser::deletePost,
                                        &DeviceUser::changeContacts};
        static constexpr Open assets[]{&DeviceUser::book,
                                       &DeviceUser::book,
                                       &DeviceUser::book,
                                       &DeviceUser::countStock,
                                       &DeviceUser::countAsset,
                                       &DeviceUser::countAsset,
                                       &DeviceUser::photographAsset,
                                       &DeviceUser::photographStock};
        return (this->*(isAsset ? m_dice.pick(assets) : m_dice.pick(repairs)))();
    }

    // These functions save a record as pages do, and note what the user has changed.
    template<class Record> void save(Record &record)
    {
        // Has to be read before the save, which replaces the stored row. It is null for a new
        // record.
        const auto shown = asItIs(record);
        db_inter::Save(record);
        m_saved.add(record, shown.get());
    }
    // For a record that moves to the next state of a process. The records that belong to the step
    // are saved in `others`, which is handed to db_inter::SaveStep() instead of being called here.
    template<class Record> void saveStep(Record &record, const std::function<void()> &others = {})
    {
        const auto shown = asItIs(record);
        db_inter::SaveStep(record, others);
        m_saved.add(record, shown.get());
    }
    // Works with three versions: the row as the form showed it, the user's edited copy, and the
    // row as it is stored now. The copy is taken by value, because its UUID is set below.
    template<class Record> void saveEdit(const Record &shown, Record record)
    {
        const auto now = db_inter::AsItIs(std::make_shared<Record>(shown));
        db_inter::SaveEdit(shown, record, *now);
        // A row without a UUID wasn't stored before. Its UUID is then read from the table's last
        // new item, so no other row of this table may be added between SaveEdit() and this line.
        const bool isNew = now->UUID.isEmpty();
        record.UUID = isNew ? db_inter::FindTable<Record>()->template GetNewDataItems<Record>().last()->UUID
                            : now->UUID;
        // Passes the version that the form showed, not the current one, so that only the user's
        // own edits count as changes and not those that arrived while the form was open.
        m_saved.add(record, isNew ? nullptr : &shown);
    }
    // Null if the record has no UUID, which means that it hasn't been saved yet.
    template<class Record> static std::shared_ptr<Record> asItIs(const Record &record)
    {
        return record.UUID.isEmpty() ? nullptr : db_inter::AsItIs(std::make_shared<Record>(record));
    }

    // Returns one of these rows as a page shows it, or null if the row was deleted.
    template<class Record, class Key> std::shared_ptr<Record> shown(const QList<Key> &keys)
    {
        // Takes the name of the key column from the mapping, so the same search works for each
        // record type that has a primary key.
        const QString key = TableMapping::of(recordType<Record>()).PK->name;
        const auto row = db_inter::FindTable<Record>()->template Find<Record>(key, m_dice.pick(keys));
        return row && Ledger::isLive(*row) ? row : nullptr;
    }
    template<class Record> static QString nameOf(const Record &record)
    {
        // Falls back to the UUID if the key is empty or 0, because such a key can't tell new rows
        // apart.
        const TableMapping &mapping = TableMapping::of(recordType<Record>());
        const QString key = mapping.PK ? mapping.key(&record).toString() : QString();
        return "user's " + recordType<Record>().name + ' ' +
               (key.isEmpty() || key == "0" ? record.UUID : key);
    }
    // Unique texts and photos, which name the community that they belong to. Some servers can't store the end
    // of these texts.
    QString text()
    {
        // For community 12 and count 3, this starts with "mine12-3.". The full stop keeps number 1
        // from being found inside number 10. Other code relies on the prefix: changeContacts()
        // finds its own contacts by it, and Colleague::correct() skips these remarks.
        return QString("mine%1-%2.").arg(m_rows.community).arg(++m_count) + (m_isAlone ? "💧 " : "");
    }
    // These bytes aren't a real image. They share the counter with text(), so a number is used by
    // one text or one photo, not by both.
    QByteArray photo() { return QString("photo%1-%2.").arg(m_rows.community).arg(++m_count).toUtf8(); }
    template<class Record> void note(const Record &record, const QString &text, const QByteArray &photo = {})
    {
        log << "saves " + nameOf(record) + ": " + text + ' ' + photo;
        m_ledger.expectText(nameOf(record), text);
        // The photo is part of the expectation's name, so an earlier photo of the same record
        // stays expected.
        if (!photo.isEmpty())
            m_ledger.expectPhoto(nameOf(record) + " photo " + photo, photo);
    }

    // Adds a line to a text, and also repeats, moves or removes others, or leaves some blank.
    QString edited(const QString &text, const QString &added)
    {
        // Splitting an empty text would give one blank line, and the result would then have a line
        // too many.
        QStringList lines = text.isEmpty() ? QStringList() : text.split('\n');
        // Makes up to three changes, and stops early when no line is left to choose from.
        for (int i = m_dice.roll(4); i > 0 && !lines.isEmpty(); --i) {
            const int from = m_dice.roll(int(lines.size())), to = m_dice.roll(int(lines.size()));
            const QString line = lines[from];
            switch (m_dice.roll(4)) {
            case 0:
                lines.insert(to, "");
                break;
            case 1:
                lines.insert(to, line);
                break;
            case 2:
                lines.move(from, to);
                break;
            case 3:
                lines.removeAt(from);
                // The removed text may be missing from now on. It may also remain, if an earlier
                // round has repeated the line.
                m_ledger.deleted += line;
            }
        }
        // Inserted after the other changes, so that none of them can remove it. With two lines,
        // the possible positions are 0, 1 and 2, where 2 is the end. If the text was empty, the
        // result is just the added line.
        lines.insert(m_dice.roll(int(lines.size()) + 1), added);
        return lines.join('\n');
    }

    // Takes a photo in half of the calls. Returns its path, or an empty text.
    QString photograph(QByteArray *bytes)
    {
        // Leaves the bytes untouched. Callers pass an empty array, and later see from it whether a
        // photo was taken.
        if (m_dice.roll(2) == 0)
            return {};
        *bytes = photo();
        // The folder must exist before the file is written. This also succeeds if it is already
        // there.
        QDir().mkpath(PhotoFiles::newPosts());
        const QString path = PhotoFiles::newPosts() + newUUID() + ".png";
        WholeFile::write(path, *bytes);
        m_saved.addFile(path, *bytes);
        return path;
    }
    // Wraps the path in the image type of the record. Without a photo the list is empty, and the
    // alternation of notes doesn't advance.
    template<class Image> QList<Image> images(const QString &path)
    {
        if (path.isEmpty())
            return {};
        Image image;
        image.name = path;
        m_hasNote = !m_hasNote;
        image.remark = m_hasNote ? text() : QString();
        return {image};
    }

    Form describeLine()
    {
        const auto line = shown<DB_Rsc_Equip>(m_rows.lines);
        if (!line)
            return {};
        // The view gets a copy of the line, so that the edits below don't touch the version that
        // saveEdit() compares with.
        return [=, this] {
            inter_DB_Rsc_Equip view(std::make_shared<DB_Rsc_Equip>(*line), "");
            QStringList names;
            for (const auto &image : view.GetImages())
                names << image.FileName;
            QByteArray photo;
            // The colleague's photos are named "others1.png" and so on, so another name that isn't
            // empty belongs to the user.
            const bool hasOwn = std::ranges::any_of(
                names, [](const QString &name) { return !name.isEmpty() && !name.startsWith("others"); });
            // An empty path from photograph() clears the place, which happens in about half of the
            // calls.
            if (m_isAlone) // also removes photos
                names[m_dice.roll(3)] = photograph(&photo);
            else if (!hasOwn && names.contains("") && !m_photographed.contains(line->id))
                names[names.indexOf("")] = photograph(&photo);
            // While others work, the user adds at most one photo to a line. The id is remembered,
            // because the names in an older form may not show that photo yet.
            if (!photo.isEmpty())
                m_photographed.insert(line->id);
            view.ReplaceImage(names);
            // `text` refers to the description inside the view, so assigning to it changes the
            // record that is saved. `added` is a separate copy for the ledger.
            QString &text = view.Rsc_Equip->e_desc, added = this->text();
            text = edited(text, added);
            // Sometimes clears the whole description. `added` is cleared with it, or the ledger
            // would expect a text that the user has just removed.
            if (m_isAlone && m_dice.roll(6) == 0)
                text = added = "";
            // The colleague also sets e_condition, so the user leaves it alone while others work.
            if (m_isAlone) {
                view.Set_e_condition(1 + m_dice.roll(4));
                view.ReplaceComponents(components());
            }
            saveEdit(*line, *view.Rsc_Equip);
            note(*line, added, photo);
        };
    }
    // Includes each of the ids 1 to 4 with an even chance, so the list may also be empty.
    db_inter::List<DB_Eq_Component> components()
    {
        db_inter::List<DB_Eq_Component> components;
        for (int id = 1; id < 5; ++id) {
            if (m_dice.roll(2) == 0)
                continue;
            components << std::make_shared<DB_Eq_Component>();
            components.last()->id = id;
            components.last()->name = "component" + QString::number(id);
        }
        return components;
    }

    Form writeJournal()
    {
        const auto works = inter_DB_Rsc_Journal::GetById(m_dice.pick(m_rows.works));
        if (!works)
            return {};
        // Colleague::add() uses the same free day, so both may write a journal for the same work
        // and day. saveEdit() also handles a journal that has no UUID yet.
        const auto journal = works->AddNewReportOrEdit(TestDevice::freeDay);
        return [=, this] {
            DB_Rsc_Works_Report report = *journal;
            QByteArray photo;
            QStringList names = JsonColumn::list<QString>(report.pics);
            // Only removes photos when the user is alone, since a photo in this list may be the
            // colleague's.
            if (m_isAlone && !names.isEmpty() && m_dice.roll(2))
                names.removeAt(m_dice.roll(int(names.size())));
            // While others work, the photo is appended, which keeps the existing order. Alone, it
            // may go to any position, including the end.
            if (const QString path = photograph(&photo); !path.isEmpty())
                names.insert(m_isAlone ? m_dice.roll(int(names.size()) + 1) : names.size(), path);
            report.pics = JsonColumn::text(names);
            const QString added = text();
            report.log = edited(report.log, added);
            saveEdit(*journal, report);
            note(*journal, added, photo);
        };
    }

    Form walkRound()
    {
        const auto round = shown<DB_Patrol_Check_Log>(m_rows.rounds);
        if (!round)
            return {};
        return [=, this] {
            // Read when the form is saved, because the round may have been completed or deleted
            // since it was opened. In both cases, OpenRound() has to supply the row to fill in.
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
            save(*log);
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
            // This record may have been counted already, also by an earlier form. Again() then
            // supplies the record for another count.
            if (now->equip_check_box().Enum != State::待盤點)
                now = now->Again();
            QByteArray photo;
            const QString added = text();
            now->Set_equip_check_box(State::盤點異常);
            // Starts from an empty text, so the remark consists of the added line only and
            // replaces the previous remark.
            now->remark = edited({}, added);
            now->e_date = DateTime::now();
            now->e_user = OAuthController::AutoGetUserFullName();
            now->AddPics(images<DB_Maintenance_Record::MainteanceImg>(photograph(&photo)));
            save(*now);
            note(*now, added, photo);
        };
    }

    Form photographFacility()
    {
        const auto facility = shown<DB_Facility>(m_rows.facilities);
        if (!facility)
            return {};
        // Read when the form opens and captured by it, so that the upload is told which photos the
        // user saw, even if others have been added since.
        const auto photos = inter_DB_Facility(facility).GetFacilityPics();
        return [=, this] {
            QSet<int> taken;
            for (const PhotoSlot &photo : photos)
                taken.insert(photo.I);
            // Finds the lowest free place. If 1 and 2 are taken, this is 3.
            int place = 1;
            while (taken.contains(place))
                ++place;
            // Alone, the user may pick any of the five places, and so also replaces photos. With
            // others, they stop at place 3, which the colleague never fills.
            if (m_isAlone)
                place = 1 + m_dice.roll(5);
            else if (place > 3)
                return;
            // Only a taken place can be cleared, so this is always false while others work, when
            // the place is a free one. An empty photo stands for the removal in the calls below.
            const bool isRemoved = taken.contains(place) && m_dice.roll(3) == 0;
            const QByteArray photo = isRemoved ? QByteArray() : this->photo();
            inter_DB_Facility(facility).UploadFacilityPic(place, photo, &photos);
            m_saved.addPhoto(facility->seq, place, photo);
            log << QString("saves \"%1\" at place %2 of facility %3")
                       .arg(QString(photo))
                       .arg(place)
                       .arg(facility->seq);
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
            const QString added = text();
            // Starts without a UUID, so save() passes it on as a new row with no earlier version.
            DB_Maintenance_Record record;
            record.comid = facility->comid;
            record.equip_seq = facility->seq;
            record.maintain = 1;
            record.c_date = TestDevice::freeDay;
            record.remark = edited({}, added);
            record.SetPics(images<DB_Maintenance_Record::MainteanceImg>(photograph(&photo)));
            save(record);
            note(record, added, photo);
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
            // Checked when the form is saved, since a line for this facility may have been added
            // while it was open. A report should list a facility once.
            for (const auto &line : view.Facilities()) {
                if (line->Rsc_Equip->e_seq == facility->seq)
                    return;
            }
            const auto line = inter_DB_Rsc_Equip::CreateNew(view, inter_DB_Facility(facility));
            // Saves the bare line first and edits it in a second save, so a new row is also
            // changed before it has been sent.
            save(*line);
            if (m_dice.roll(2)) // half of the new equipment lines get no description or photo
                return;
            // Edits a copy, which leaves *line as the version before the edit. This local name
            // hides the method edited() in the rest of the function.
            inter_DB_Rsc_Equip edited(std::make_shared<DB_Rsc_Equip>(*line), "");
            QByteArray photo;
            edited.ReplaceImage({photograph(&photo), "", ""});
            edited.Rsc_Equip->e_desc = text();
            saveEdit(*line, *edited.Rsc_Equip);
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
        // Only looks at the last line of the report. An id of 0 means that the line has no key
        // from the server yet.
        if (lines.isEmpty() || lines.last()->Rsc_Equip->id == 0 ||
            m_rows.lines.contains(lines.last()->Rsc_Equip->id))
            return {};
        return [=, this] {
            const auto now = db_inter::AsItIs(lines.last()->Rsc_Equip);
            now->is_del = 1;
            // Uses the current version, so texts and photos that others have added to the line in
            // the meantime count as deleted too.
            m_ledger.deleted += now->e_desc + now->e_pics;
            save(*now);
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
            // Checked again, because the colleague may have closed the report while the form was
            // open. The step is only valid from the state 新件.
            if (now->f_statusE() != DB_Rsc_Post::f_statusEnum::新件)
                return;
            now->Set_f_statusE(DB_Rsc_Post::f_statusEnum::執行);
            saveStep(*now);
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
            // Skips the step if the colleague has already accepted the work, which moves the
            // progress past 處理中.
            if (now->progress != int(Progress::處理中) || !report)
                return;
            now->progress = int(Progress::申請驗收);
            saveStep(*now, [&] {
                // A report that is already closed keeps its status, but the request for acceptance
                // is still saved below.
                if (report->f_statusE() != DB_Rsc_Post::f_statusEnum::結案) {
                    // If the report has an unsent step, it is replaced by this one, and doesn't arrive
                    // separately.
                    m_ledger.dropStep(Ledger::stepOf(*report, report->f_status));
                    // Has to follow dropStep(), which identifies the unsent step by the old
                    // status. The new status is saved with save() and isn't expected as a step of
                    // its own.
                    report->Set_f_statusE(DB_Rsc_Post::f_statusEnum::等待驗收);
                    save(*report);
                }
                save(*inter_DB_Rsc_Post(report).Add_New_Rsc_Validate());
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
            // Null if the facility isn't found, since value(0) of an empty list is a null pointer.
            const auto facility = db_inter::Find_Facilities_ByID(now->equip_seq).value(0);
            // The colleague may have sent the same item for repair, which changes its state to
            // 已送修繕. The user then can't dispose of it any more.
            if (now->equip_check_box().Enum != State::盤點異常 || !facility)
                return;
            now->Set_equip_check_box(State::已處分);
            // The facility and its scrap record are saved as part of the step, but only the step
            // itself is expected in the ledger.
            saveStep(*now, [&] {
                facility->t_method = "disposed of";
                save(*facility);
                DB_Facility_Scrap scrap;
                scrap.comid = facility->comid;
                scrap.eq_seq = facility->seq;
                scrap.eq_name = facility->name;
                save(scrap);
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
            // Half of the replies become new reports, because they no longer refer to another one.
            if (m_dice.roll(2))
                post->reply_to.clear();
            post->company_id = "0";
            post->p_company_id = "3";
            QByteArray photo;
            const QString path = photograph(&photo), added = text();
            post->pics = JsonColumn::text(path.isEmpty() ? QStringList() : QStringList{path});
            post->f_content = edited({}, added);
            save(*post);
            // Remembered by UUID, so that deletePost() can find the row later.
            m_posts << post->UUID;
            note(*post, added, photo);
        };
    }

    // Deletes an own report or reply that the server has accepted.
    Form deletePost()
    {
        if (m_posts.isEmpty())
            return {};
        // Deleted posts stay in m_posts, so the chosen one may be gone or already marked. There is
        // nothing to do then.
        const auto post = DB_TableBase_rsc::I()->Find<DB_Rsc_Post>("uuidx", m_dice.pick(m_posts));
        if (!post || post->is_del == 1)
            return {};
        return [=, this] {
            // Copied before Delete() changes the row. The view saves the deletion itself, so it is
            // passed to m_saved here and not by save().
            const auto before = db_inter::AsItIs(post);
            inter_DB_Rsc_Post view(post);
            m_ledger.deleted += before->extra;
            view.Delete();
            m_saved.add(*view.Rsc_Post, before.get());
            log << "deletes " + nameOf(*post);
        };
    }

    // Adds a recipient of copies, or deletes one.
    Form changeContacts()
    {
        auto contacts = inter_DB_Rsc_Post::Get_User_Contacts(); // the same in all communities
        // Keeps the contacts that this user has added for this community. The hyphen matters:
        // "mine1-" doesn't match a contact of community 12, which starts with "mine12-".
        contacts.removeIf([this](const auto &contact) {
            return !contact->contact_email.startsWith(QString("mine%1-").arg(m_rows.community));
        });
        if (!contacts.isEmpty() && m_dice.roll(2)) {
            return [=, this, contact = m_dice.pick(contacts)] {
                const auto now = db_inter::AsItIs(contact);
                now->is_del = 1;
                m_ledger.deleted += now->contact_email;
                save(*now);
                log << "deletes " + nameOf(*now);
            };
        }
        return [this] {
            DB_Rsc_User_Contact contact;
            contact.sender_company_id = OAuthController::User().company_id;
            contact.sender_user_id = OAuthController::User().account;
            contact.contact_name = "vendor";
            // Begins with text(), because the filter above recognises the user's own contacts by
            // this prefix.
            contact.contact_email = text() + "com@example.com";
            contact.c_date = DateTime::now();
            save(contact);
            note(contact, contact.contact_email);
        };
    }

    // Saves a delivery, pick-up, scrapping or return.
    Form book()
    {
        using Kind = Booking::Log::enum_change_id;
        const auto consumable = shown<DB_Consumable>(m_rows.consumables);
        if (!consumable)
            return {};
        return [=, this] {
            Booking::Log change;
            change.Set_e_change_id(m_dice.pick(std::array{Kind::A, Kind::B, Kind::B, Kind::D, Kind::E}));
            change.change_amount = 1 + m_dice.roll(3);
            if (change.e_change_id() == Kind::A) {
                // The ordered amount is equal to the delivered amount or one higher, so some
                // deliveries are incomplete.
                change.po_amount = change.change_amount + m_dice.roll(2);
                change.total = 10 * m_dice.roll(30);
            }
            change.remark = text();
            // Books on the current row, since the stock may have changed while the form was open.
            saveBooking(change, *db_inter::AsItIs(consumable));
            note(change, change.remark);
        };
    }
    // Saves a log entry together with the consumable's new stock. The consumable is a copy, so the
    // caller's row isn't changed here.
    void saveBooking(Booking::Log &change, DB_Consumable consumable, const std::function<void()> &others = {})
    {
        const DB_Consumable before = consumable;
        Booking::save(change, consumable, others);
        m_saved.add(change);
        m_saved.add(consumable, &before);
    }

    // Counts a consumable, and saves the same records as ConsumableCount.
    Form countStock()
    {
        using Count = DB_Consumable_Inventory_Record;
        const auto record = shown<Count>(m_rows.stockCounts);
        const auto consumable = record ? db_inter::Find_Consumable_ByID(record->prod_id) : nullptr;
        if (!consumable)
            return {};
        return [=, this] {
            const auto count = db_inter::AsItIs(record);
            // A record that was already counted has to be reopened before it can take another
            // result.
            if (!count->isOpen())
                count->CountAgain();
            const auto now = db_inter::AsItIs(consumable);
            Booking::Log change;
            change.Set_e_change_id(Booking::Log::enum_change_id::C);
            change.no = count->check_no;
            change.remark = text();
            // Up to two pieces more or less than the stock, but never below zero. A stock of 1
            // gives a result from 0 to 3.
            change.new_amount = std::max(0, now->inventory + m_dice.roll(5) - 2);
            // original_amount and change_amount aren't set in this function, so this relies on
            // Booking::save() to fill them in before it calls back.
            saveBooking(change, *now, [&] {
                count->original_amount = change.original_amount;
                count->new_amount = change.new_amount;
                count->change_amount = change.change_amount;
                count->Set_e_inv_status(Count::enum_inv_status::正常);
                count->remark = change.remark;
                count->udate = DateTime::now();
                count->uby = OAuthController::AutoGetUserFullName();
                save(*count);
                const auto batch = inter_DB_Consumable::GetLastStocktakingBatch();
                // Ends the stocktaking batch if this was its last open count. The count has to be
                // saved before this check, and a count from an older batch leaves the latest batch
                // alone.
                if (!batch || batch->check_no != count->check_no || batch->hasEnded() ||
                    !inter_DB_Consumable::IsCounted(*batch))
                    return;
                batch->Set_e_status(DB_Consumable_Inventory_Batch::enum_Status::盤點結束);
                save(*batch);
            });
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
            // A number from 5 to 10, stored as text. The ledger gets no expectation for it, only
            // for the remark below.
            now->property_status = QString::number(5 + m_dice.roll(6));
            save(*now);
            const QString added = text();
            DB_Asset_Inventory_Record count;
            count.prop_id = now->id;
            count.comid = now->comid;
            count.remark = edited({}, added);
            save(count);
            note(count, added);
        };
    }

    // Changes the photo of an asset or consumable.
    template<class View, class Record> Form photographItem(const QList<int> &keys, QString Record::*name)
    {
        const auto item = shown<Record>(keys);
        if (!item)
            return {};
        return [=, this] {
            const auto before = db_inter::AsItIs(item);
            const QByteArray photo = this->photo();
            // The view gets its own copy, so that `before` still holds the old photo name for
            // m_saved.
            View(std::make_shared<Record>(*before)).UploadFacilityPic(1, photo);
            Record after = *before;
            // Computes the new name instead of reading it back, so it must match the name that the
            // upload stores: the MD5 of the bytes in hexadecimal digits, with ".jpg".
            after.*name = QCryptographicHash::hash(photo, QCryptographicHash::Md5).toHex() + ".jpg";
            m_saved.add(after, before.get());
            log << "saves " + photo + " of " + nameOf(*item);
            // This name doesn't contain the photo, unlike the one in note(), so the next photo of
            // the same item replaces the expectation.
            m_ledger.expectPhoto(nameOf(*item) + " photo", photo);
        };
    }
    Form photographAsset()
    {
        return photographItem<inter_DB_Asset>(m_rows.assets, &DB_Asset::property_photo);
    }
    Form photographStock()
    {
        return photographItem<inter_DB_Consumable>(m_rows.consumables, &DB_Consumable::product_photo);
    }

    Ledger &m_ledger;
    SavedRows &m_saved;
    const JointRows &m_rows;
    const bool m_isAlone;
    Dice m_dice;
    // Forms that wait for a later save. If the user is alone, there is at most one.
    QList<Form> m_open;
    // The ids of equipment lines to which the user has added a photo.
    QSet<int> m_photographed;
    bool m_hasNote = false; // the last photo has a note, as every second one does
    QStringList m_posts;    // the UUIDs of new reports and replies
    // The last number used in a text or photo. It must not be reset, or the texts would no longer
    // be unique.
    int m_count = 0;
};
