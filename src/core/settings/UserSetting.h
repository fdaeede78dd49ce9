#pragma once

#include "core/replies/J_Agent.h"
#include "core/replies/J_Token.h"
#include "core/replies/J_User.h"
#include "core/replies/OauthUser.h"
#include "core/settings/SettingFile.h"

// The stored sign-in and what the servers returned for the user. Maps of communities use their ids.
class UserSetting : public SettingFile {
public:
    struct InhabitantsData {
        struct HidData {
            struct InhabitantData {
                RECORD(InhabitantData)
                FIELD(QString, type);
                FIELD(QString, account);
                FIELD(QString, hid); // house
                FIELD(QString, iintid);
                FIELD(QString, iname);
                FIELD(int, isex);
                FIELD(QString, iemail);
                FIELD(QString, buildno);
                FIELD(QString, floor);
                FIELD(QString, haddr_number);
                FIELD(QString, htype);
            };

            RECORD(HidData)
            FIELD(std::optional<QList<InhabitantData>>, inhabitant);
            FIELD(std::optional<QList<InhabitantData>>, customer);

            // The inhabitants and the customers in one list, cached after the first call.
            const QList<InhabitantData> &all() const;

        private:
            mutable std::optional<QList<InhabitantData>> m_all;
        };

        RECORD(InhabitantsData)
        FIELD(TextMap<HidData>, data); // by house
    };

    struct UserRepositoryData {
        RECORD(UserRepositoryData)
        FIELD(TextMap<OauthUser>, data); // by account
    };

    struct AstStaffName {
        RECORD(AstStaffName)
        FIELD(QString, user_id);
        FIELD(QString, username);
    };

    struct AstDepartmentName {
        RECORD(AstDepartmentName)
        FIELD(QString, department_id);
        FIELD(QString, department_name);
    };

    RECORD(UserSetting)
    MARKERS(Setting_FileNameAttribute{"user.save"}, Setting_UseEncryptAttribute{});
    FIELD(std::optional<IntMap<InhabitantsData>>, com_inhabitants);
    FIELD(std::optional<IntMap<UserRepositoryData>>, com_UserRepository);
    FIELD(std::optional<IntMap<UserRepositoryData>>, com_PosterRepository);
    FIELD(std::optional<IntMap<QList<AstStaffName>>>, com_staff_names);
    FIELD(std::optional<IntMap<QList<AstDepartmentName>>>, com_department_names);
    FIELD(std::optional<IntMap<J_Agent::CRMCom>>, com_crm_users);
    FIELD(J_Token, Token);
    FIELD(J_User, User);
    FIELD(IntMap<QString>, Companies);    // names of companies by their ids
    FIELD(IntMap<QString>, RSC_COMs);     // communities of the repair module
    FIELD(QList<int>, COMsWithoutRights); // those where the portal hasn't returned the user's rights yet
    FIELD(IntMap<QString>, AST_COMs);     // communities of the asset module; 0 is the whole company
    FIELD(int, COMID);                    // the current community
    // Names of all communities that users of this device have worked in, for messages about those to which
    // they have lost the right.
    FIELD(IntMap<QString>, KnownCOMs);

protected:
    const RecordType &type() const override { return recordType<UserSetting>(); }
    std::shared_ptr<const SettingFile> copy() const override { return std::make_shared<UserSetting>(*this); }
};
