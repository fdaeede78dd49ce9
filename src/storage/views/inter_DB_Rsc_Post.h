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

// A repair report or a reply, with its related records. Lists are read at their first use and cached until
// Reload(); pages may sort and extend them. Pending reports and replies in the outbox have no threadid.
class inter_DB_Rsc_Post : public std::enable_shared_from_this<inter_DB_Rsc_Post> {
public:
    template<class Record> using List = db_inter::List<Record>;

    using OverviewState = ::OverviewState;

    // Data of a report from two external services.
    struct InquiryData { // an offer for an inquiry about prices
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
        bool inquirySuccess = false; // the service responded, or there is no inquiry
        bool signSuccess = false;
        QList<InquiryData> inquiryData;
        QList<SignData> signData;
    };

    static const Database::Schemes &Tables(); // all tables with data of a report

    // Null if it doesn't exist or is deleted.
    static std::shared_ptr<inter_DB_Rsc_Post> Get_Repair_Record(const QString &ID);

    // A page of reports, counted from 1, and the total number on all pages. Each page begins with the unsent
    // reports, which aren't included in the total, unless a condition on f_status excludes new reports. The
    // default for `Sort` is "c_date DESC".
    static List<inter_DB_Rsc_Post> Get_Repair_Record(const QList<WhereString> &WHEREs, const QString &Sort,
                                                     OverviewState Overview, int page, int perpage,
                                                     int &totalcount);
    // The number of matching reports, including unsent ones: all, or only those assigned to the user's
    // company.
    static int Get_Repair_Record_Count(const QList<WhereString> &WHEREs, bool ViewAll);
    static List<inter_DB_Rsc_Post> GetByFacility(int seq); // unsent ones, then the newest first
    // The number of unsent reports in GetByFacility(), for each facility.
    static QHash<int, int> UnsentByFacility();

    explicit inter_DB_Rsc_Post(std::shared_ptr<DB_Rsc_Post> post);

    std::shared_ptr<DB_Rsc_Post> Rsc_Post;

    bool operator==(const inter_DB_Rsc_Post &other) const; // true for the same report

    void Reload();       // reads everything again; a missing report stays unchanged
    bool IsGone() const; // true if it was deleted

    OverviewState Overview() const { return m_Overview; } // selects the works in Rsc_Journal()
    void Set_Overview(OverviewState state);

    Rsc_Post_Extra &Extras();
    List<inter_DB_Rsc_Journal> &Rsc_Journal();
    List<inter_DB_Rsc_Journal> &Rsc_Journal_Thirdparty();
    // The requests for acceptance, including unsent ones: those of the building itself if it does the repair
    // (DIY), and otherwise those of companies.
    List<DB_Rsc_Validate> &Rsc_Validate();
    List<inter_DB_Rsc_Equip> &Facilities();
    List<DB_Rsc_User_Mail> &CCMail();
    std::shared_ptr<DB_Rsc_Vendor_Mapping> Vendor_Mapping(); // for the user's company, or null
    List<DB_Rsc_Vendor_Mapping> Vendor_Mappings() const;     // for all companies
    bool CanEdit() { return Vendor_Mapping() != nullptr; }
    List<inter_DB_Rsc_Post> Get_Reply() const; // unsent ones, then the newest first
    void Delete();                             // also cancels a pending upload
    QList<Rsc_Post_Extra::C_Tags> getTagableUsers() const;

    // New records for forms, which aren't saved yet.
    std::shared_ptr<DB_Rsc_Post_NewPost> Add_Reply() const;
    std::shared_ptr<DB_Rsc_Validate> Add_New_Rsc_Validate() const;

    // The user's own mail contacts.
    static List<DB_Rsc_User_Contact> Get_User_Contacts();
    // Saves a contact and uploads it while the loading panel is shown. If a synchronisation is already
    // running, that uploads it.
    static void Add_User_Contacts(const QString &Name, const QString &email,
                                  std::function<void()> OnComplete);

    // Requests data from both services. `OnFinish` is called once, also after errors.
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
