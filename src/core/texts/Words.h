/*
 * Keeps all words in one list, which is expanded with a macro given as X: below into the
 * enumerators of Words, and in Words.cpp into the array of their names. As both come from the same
 * list, the number of a word is also the index of its name: none is 0, user_name 1, user_pass 2. A
 * new word therefore needs just one entry, X(name), which must be a valid C++ identifier and occur
 * only once. Lexical turns a word into its key with toString() and looks that up in the
 * translations.
 */
#pragma once

#include <QString>

// The keys of the 3D viewer's texts. Their numbers follow this order, and the name of a word is its key.
// clang-format off
#define WORDS(X)                                                                                            \
    X(none) X(user_name) X(user_pass) X(login_remember) X(login_login) X(please_input_account)              \
    X(please_input_password) X(wrong_name_pass) X(no_file) X(new_file) X(map_delete) X(map_update)          \
    X(map_offline) X(login_failed) X(login_offline) X(loading) X(login_using_offline)                       \
    X(load_distance_horizontal) X(load_distance_vertical) X(mep_fade_distance) X(view_point_height)         \
    X(load_distance) X(view_point) X(title) X(date) X(message) X(type) X(setting) X(backend)                \
    X(login_scene) X(bom_list) X(ar) X(rebar) X(whole_view) X(building_location) X(floor) X(select_type)    \
    X(plan) X(vr) X(length_measurement) X(message_report) X(gyro_sensor) X(magnetic_sensor)                 \
    X(go_to_start_point) X(go_to_origin_point) X(size_setting) X(toggle_map) X(shop_drawing) X(tao_hui_tu)  \
    X(shen_yi_shu) X(log_out) X(language) X(bim_log0) X(bim_log1) X(register_) X(forgot_password)           \
    X(message_manage) X(location_details) X(community) X(qu_bie) X(dong_bie) X(ti_bie) X(kong_jian)         \
    X(wei_zhi) X(sync) X(recent_message) X(message_history) X(Y年) X(M月) X(D日) X(message_number)          \
    X(任意兩點) X(丈量) X(提示模式) X(測量點提示) X(尺寸提示) X(詳細資訊) X(測量點一) X(測量點二) X(寬度)   \
    X(直線距離) X(Corvane訊息管理) X(自主檢查表) X(工程缺失檢討) X(施工監造查驗) X(客戶變更) X(設備修繕)    \
    X(養護修繕) X(設備保養) X(設定查驗) X(提報項目) X(類別名稱) X(系統名稱) X(設備名稱) X(提報內容)         \
    X(異狀類型) X(鬆脫) X(剝落) X(摩耗) X(割損) X(摩擦) X(漏洩) X(破損) X(髒污) X(變形) X(故障) X(堵塞)     \
    X(安裝異常) X(潮濕) X(機能喪失) X(鏽蝕) X(壓力異常) X(遺失) X(硬化) X(崩牙) X(脫膠) X(湧水)             \
    X(異常聲音) X(異味) X(裂縫) X(刮傷) X(使用性異常) X(破洞) X(卡住) X(隆起) X(蛀蝕) X(漏電) X(積水)       \
    X(空心) X(起泡) X(異狀程度) X(輕度) X(中度) X(重度) X(綜合原因) X(異音) X(修繕主因) X(處置動作)         \
    X(新增) X(移除) X(修理) X(清潔) X(保養) X(改善) X(更換) X(遷移) X(檢測) X(調整修正) X(固定) X(抹油)     \
    X(重新施作) X(抹平) X(連接) X(通管) X(油漆) X(封閉) X(加水) X(排氣) X(防水) X(鎖緊) X(填縫) X(黏合)     \
    X(防銹) X(處理排程) X(天數) X(週數) X(聯絡配合廠商處理) X(類型) X(系統) X(原因) X(拍照作畫)             \
    X(新增圖片作畫) X(補充說明) X(提報人員) X(提交時間) X(社區) X(職稱) X(姓名) X(信箱) X(戶別)             \
    X(狀況位置) X(客廳) X(陽台) X(廚房) X(臥室) X(浴室) X(其他) X(提報主題) X(問題類別) X(電路) X(水路)     \
    X(結構) X(設備) X(性別) X(電子信箱) X(代理人) X(代發廠商) X(檢查狀態) X(檢查主題) X(區別) X(棟別)       \
    X(梯別) X(樓層) X(空間) X(位置) X(養護設備) X(養護作業) X(養護項目) X(電子控制箱電子盤零件檢查)         \
    X(加氯器管路功能檢測) X(機油油位) X(壓力檢查) X(更換組件) X(無) X(皮帶) X(濾網) X(養護週期)             \
    X(full_name_year) X(full_name_month) X(full_name_day) X(季) X(半年) X(每年) X(養護廠商) X(晴川機電)     \
    X(禾松水電) X(養護人員) X(施工建造檢驗) X(社區經理) X(男) X(高度距離) X(寬度距離) X(欄位) X(檢視)       \
    X(鋼筋查驗) X(結構編號) X(結構尺寸) X(鋼筋號數) X(直線長度) X(折彎長度) X(IFC數量) X(檢核數量) X(情境)  \
    X(透視管路) X(同步建案列表) X(同步建案街道圖) X(同步地圖檔) X(同步附件結構) X(同步建案附件)             \
    X(傳送訊息) X(同步訊息) X(同步訊息附檔) X(完成) X(失敗) X(下載) X(地圖檔) X(未分類) X(離地高度)         \
    X(全部樓層) X(圖資) X(Notavailable) X(Unchecked) X(Checked) X(ProblemFound) X(Exam) X(normal_message)   \
    X(exam_message) X(on) X(off) X(啟動) X(CanvasBeaconsTitle) X(已登入) X(正在登出) X(正在登入)            \
    X(正在重新導向) X(取得使用者資料) X(虛擬實境) X(清圖釋疑單) X(工程名稱) X(編號) X(工程項目) X(建築)     \
    X(裝修) X(景觀) X(工地) X(圖號) X(說明) X(發文) X(發送日期) X(發文者) X(內容) X(答覆日期) X(答覆)       \
    X(答覆者) X(結案) X(是否修正圖面) X(清圖釋疑單訊息) X(管路) X(品質查驗紀錄) X(查驗者) X(查驗日期)       \
    X(查驗項目) X(品質認證重點) X(柱主筋定位綁紮) X(柱箍筋定位綁紮) X(柱繫筋定位綁紮) X(柱筋續接高度)       \
    X(梁柱接頭箍筋預留) X(柱筋保護層墊塊) X(柱) X(柱鋼筋) X(牆筋間距定位綁紮) X(牆轉角及T型定位補強綁紮)    \
    X(牆筋間隔綁紮) X(牆開口補強鋼筋綁紮) X(牆端部補強綁紮) X(牆筋保護層墊塊) X(牆) X(牆鋼筋)               \
    X(梁筋及梁箍定位綁紮) X(梁筋入柱長度綁紮) X(梁筋90度彎鉤綁紮) X(梁梁正交補強箍筋綁紮)                   \
    X(梁穿孔補強鋼筋綁紮) X(梁筋保護層墊塊) X(梁) X(梁鋼筋) X(版筋間距定位綁紮) X(版筋墊塊施作)             \
    X(版筋上下層定位綁紮) X(版筋開口補強鋼筋綁紮) X(角偶補強鋼筋綁紮) X(版筋保護層墊塊) X(版) X(版鋼筋)     \
    X(柱牆鋼筋查驗) X(柱鋼筋履歷) X(牆鋼筋履歷) X(梁版鋼筋查驗) X(梁鋼筋履歷) X(版鋼筋履歷) X(結構元件)     \
    X(時間) X(get_a_structure_sensor) X(requires_a_structure_sensor) X(please_connect_structure_sensor)     \
    X(connect_your_structure_sensor) X(structure_sensor_required) X(get_a_sensor)                           \
    X(please_charge_structure_sensor) X(structure_connected) X(power) X(品質查驗紀錄訊息) X(公司)           \
    X(company_switched) X(company_switch_failed) X(清圖作業) X(品質查驗) X(User) X(Attachments)             \
    X(Building) X(title_title) X(重新下載) X(description) X(導航) X(發電機房) X(一樓大廳入口) X(一樓櫃台)   \
    X(一樓電梯) X(顯示節點) X(關聯建案) X(關聯地圖) X(未設定) X(開啟訊息表單) X(找不到檔案) X(地圖) X(女)   \
    X(中控台) X(air) X(air2) X(alarm) X(fan) X(generator) X(light_bulb) X(pump) X(顯示模式) X(電流)         \
    X(溫度) X(名稱) X(device) X(address) X(last_update) X(裝置類型) X(未連線) X(未知) X(監視器)             \
    X(attach_info) X(ir) X(檢修導引)
// clang-format on

#define WORD(name) name,
// Expands to "none, user_name, user_pass," and so on; C++ allows the comma after the last one. No
// value is given, so the numbers start at 0 and rise by one. Inserting, removing or moving an
// entry shifts the numbers of the words behind it. toString() follows such a change once
// everything is compiled again, but a number stored elsewhere would then stand for another word.
// The enum is scoped, so that short names such as on, date or floor don't clash with other
// declarations, and using a word as an index takes a cast.
enum class Words { WORDS(WORD) };
#undef WORD

// The word must be one of the enumerators, because its number is used directly as an index. The
// result is the name exactly as the list spells it, including case: Words::Checked gives
// "Checked". For register_, a translation table needs the key "register".
QString toString(Words word);
