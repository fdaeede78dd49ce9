#pragma once

#include "platform/data/Record.h"
#include "platform/time/Task.h"
#include "storage/queries/db_inter.h"
#include "storage/records/Rsc_Post_Extra.h"
#include "storage/views/OverviewState.h"

class inter_DB_Rsc_Equip;
class inter_DB_Rsc_Journal;
struct DB_Rsc_Post;
struct DB_Rsc_Post_NewPost;
struct DB_Rsc_User_Contact;
struct DB_Rsc_User_Mail;
struct DB_Rsc_Validate;
struct DB_Rsc_Vendor_Mapping;

// A repair report, or a reply to one, and what hangs on it. Each list is read at its first use and kept until
// Reload(); pages may sort and extend it. Reports and replies that wait in the outbox come as rows without a
// threadid.
class inter_DB_Rsc_Post : public std::enable_shared_from_this<inter_DB_Rsc_Post> {
public:
    template<class Record> using List = db_inter::List<Record>;

    using OverviewState = ::OverviewState;

    // What two services outside of the company know of a report.
    struct InquiryData { // an answer to an inquiry for prices
        RECORD(InquiryData)
        FIELD(QString, name);
        FIELD(QString, remarks);
        FIELD(QString, c_date);
        FIELD(QString, e_date);
        FIELD(QString, status);
        FIELD(QString, slabel);
        FIELD(int, price);
        FIELD(QString, url);
    };
    struct SignData { // a document to sign off
        RECORD(SignData)
        FIELD(QString, docno);
        FIELD(int, sign_ver);
        FIELD(QString, subject);
        FIELD(int, status_code);
        FIELD(QString, status_text);
        FIELD(QString, send_date);
        FIELD(QString, close_date);
        FIELD(QString, url);
        FIELD(QList<QString>, vendor);
    };
    struct OnlineData {
        bool inquirySuccess = false; // the service answered, or there is no inquiry
        bool signSuccess = false;
        QList<InquiryData> inquiryData;
        QList<SignData> signData;
    };

    // Null if there is none that isn't deleted.
    static std::shared_ptr<inter_DB_Rsc_Post> Get_Repair_Record(const QString &ID);

    // A page of the reports, counted from 1, and how many there are on all pages. Unsent reports lead every
    // page, uncounted, unless a condition on f_status leaves out new ones. `Sort` is "c_date DESC" if empty.
    static List<inter_DB_Rsc_Post> Get_Repair_Record(const QList<WhereString> &WHEREs, const QString &Sort,
                                                     OverviewState Overview, int page, int perpage,
                                                     int &totalcount);
    // How many match, with the unsent ones: all, or those that the user's company works on.
    static int Get_Repair_Record_Count(const QList<WhereString> &WHEREs, bool ViewAll);
    static List<inter_DB_Rsc_Post> GetByFacility(int seq); // unsent ones, then the newest first

    explicit inter_DB_Rsc_Post(std::shared_ptr<DB_Rsc_Post> post);

    std::shared_ptr<DB_Rsc_Post> Rsc_Post;

    bool operator==(const inter_DB_Rsc_Post &other) const; // of the same report

    void Reload(); // reads all of it again; a report that isn't there any more stays as it was

    OverviewState Overview() const { return m_Overview; } // of Rsc_Journal()
    void Set_Overview(OverviewState state);

    Rsc_Post_Extra &Extras();
    List<inter_DB_Rsc_Journal> &Rsc_Journal();
    List<inter_DB_Rsc_Journal> &Rsc_Journal_Thirdparty();
    List<DB_Rsc_Validate> &Rsc_Validate(); // of the building itself, or of the companies; unsent ones too
    List<inter_DB_Rsc_Equip> &Facilities();
    List<DB_Rsc_User_Mail> &CCMail();
    std::shared_ptr<DB_Rsc_Vendor_Mapping> Vendor_Mapping(); // to the user's company, or null
    List<DB_Rsc_Vendor_Mapping> Vendor_Mappings() const;     // to all companies
    bool CanEdit() { return Vendor_Mapping() != nullptr; }
    List<inter_DB_Rsc_Post> Get_Reply() const; // unsent ones, then the newest first
    void Delete();                             // one that waits in the outbox is never sent
    QList<Rsc_Post_Extra::C_Tags> getTagableUsers() const;

    // New records, to be filled in and saved.
    std::shared_ptr<DB_Rsc_Post_NewPost> Add_Reply() const;
    std::shared_ptr<DB_Rsc_Validate> Add_New_Rsc_Validate() const;

    // The user's own mail contacts.
    static List<DB_Rsc_User_Contact> Get_User_Contacts();
    // Saves one and sends it under the loading panel, or leaves that to a synchronisation which is under way.
    static void Add_User_Contacts(const QString &Name, const QString &email,
                                  std::function<void()> OnComplete);

    // Asks both services. `OnFinish` is called once, whatever they answer.
    OnlineData onlineData;
    Task GetOnlineData(std::function<void(const OnlineData &)> OnFinish);

private:
    static List<inter_DB_Rsc_Post> viewsOf(const List<DB_Rsc_Post> &rows);
    static Task getOnlineData(std::shared_ptr<inter_DB_Rsc_Post> self,
                              std::function<void(const OnlineData &)> OnFinish);
    static Task getOffers(std::shared_ptr<inter_DB_Rsc_Post> self);
    static Task getDocuments(std::shared_ptr<inter_DB_Rsc_Post> self);

    OverviewState m_Overview = OverviewState::Overview;
    std::optional<Rsc_Post_Extra> m_Extras;
    std::optional<List<inter_DB_Rsc_Journal>> m_Rsc_Journal;
    std::optional<List<inter_DB_Rsc_Journal>> m_Rsc_Journal_Thirdparty;
    std::optional<List<DB_Rsc_Validate>> m_Rsc_Validate;
    std::optional<List<inter_DB_Rsc_Equip>> m_Facilities;
    std::optional<List<DB_Rsc_User_Mail>> m_CCMail;
    std::shared_ptr<DB_Rsc_Vendor_Mapping> m_Vendor_Mapping;
};
