namespace Zuzu;

/// <content>The endpoints. Each is put together when it is asked for, so a changed host counts at once.</content>
public static partial class Http
{
    public static string uploaddata => serverUrl + "/user/data/uploaddata";
    public static string downloaddata => serverUrl + "/user/data/getalldata";
    public static string editInfo => serverUrl + "/user/index/edit";
    public static string checkpassword => serverUrl + "/user/index/checkpassword";
    public static string feedbackUrl => serverUrl + "/user/index/feedback";
    public static string uploadAnswersLog => serverUrl + "/user/index/uploadlogfile";
    public static string GetCustomReport => serverUrl + "/report/report/getcard";

    // signing in, and what is bound to an account
    public static string getmobilecode => serverUrl2 + "/login/index/mobilevalidate";
    public static string mobilelogin => serverUrl2 + "/login/index/mobilelogin";
    public static string onekeylogin => serverUrl2 + "/login/index/onekeylogin";
    public static string wechat_check => serverUrl2 + "/login/index/wechat_check";
    public static string wechat_register => serverUrl2 + "/login/index/wechat_register";
    public static string huawei_check => serverUrl2 + "/login/index/huawei_check";
    public static string huawei_register => serverUrl2 + "/login/index/huawei_register";
    public static string appid_check => serverUrl2 + "/login/index/appid_check";
    public static string appid_register => serverUrl2 + "/login/index/appid_register";
    public static string SetDeviceactivate => serverUrl2 + "/login/index/deviceActivate";
    public static string mobileUnbindUrl => serverUrl2 + "/user/index/mobileunbind";
    public static string wechatUnbindUrl => serverUrl2 + "/user/index/wechatunbind";
    public static string wechatBindUrl => serverUrl2 + "/api/wx_user_binding/";

    // the account: its record, token, devices and addresses
    public static string newuserinfo => $"{serverUrl2}/api/users/{UserId}/";
    public static string patkour_token => serverUrl2 + "/api/get_token/";
    public static string deluserdata => serverUrl2 + "/api/user_delete/";
    public static string newuploaddata => serverUrl2 + "/api/backend/user_data_analysis/";
    public static string user_login_device => serverUrl2 + "/api/member/user_login_device/";
    public static string user_login_device_select => serverUrl2 + "/api/member/user_login_device_select";
    /// <summary>The caller fills in the id of the device.</summary>
    public static string del_user_login_device => serverUrl2 + "/api/member/user_login_device/{0}/";
    public static string Set_User_Address => serverUrl2 + "/api/user_address/";
    /// <summary>The caller appends the user id.</summary>
    public static string Get_User_Address => serverUrl2 + "/api/user_address/?is_all=1&user_id=";
    public static string get_server_record_device => serverUrl2 + "/api/member/user_server_record_device/";
    public static string uploadUOR => serverUrl2 + "/api/member/user_operation_record_list_create/";

    // start, configuration and course
    public static string GetUpdateInfo => serverUrl2 + "/api/get_version_info/";
    public static string help_getword => serverUrl2 + "/api/get_all_word/";
    public static string get_operation_configure => serverUrl2 + "/api/member/get_operation_configure_data/";
    public static string home_page => serverUrl2 + "/api/home_page/";
    public static string getworlddata => serverUrl2 + "/api/lesson/world_data_version/";
    public static string get_course_info => serverUrl2 + "/api/lesson/get_course_info/";
    public static string get_lesson_wechat => serverUrl2 + "/api/lesson/get_lesson_wechat/";
    public static string GetAiReport => serverUrl2 + "/api/lesson/get_ai_lesson_report/";
    public static string ai_exchange_close_pop_up => serverUrl2 + "/api/lesson/ai_exchange_close_pop_up/";
    public static string uploadExercise => serverUrl2 + "/api/lesson/upload_exercise/";
    public static string UploadFile => serverUrl2 + "/api/lesson/user_upload_file/";
    public static string zuzu_level => serverUrl2 + "/api/lesson/energy_grade/";
    public static string drinkEnergy => serverUrl2 + "/api/lesson/drink_energy/";

    // energy, gifts and the runner park
    public static string pindle_energy_new => serverUrl2 + "/api/member/share_energy/";
    public static string patkour_set_energy => serverUrl2 + "/api/member/add_used/";
    public static string gift_view => serverUrl2 + "/api/gift/gift_view_new/";
    public static string get_order_List => serverUrl2 + "/api/gift/get_order_list/";
    public static string parkour_user_info => serverUrl2 + "/api/parkour/parkour_user_info/";
    public static string parkour_user_info_update => serverUrl2 + "/api/parkour/parkour_user_info_update/";
    public static string parkour_user_ranking => serverUrl2 + "/api/parkour/parkour_user_ranking/";
    public static string best_result_upload => serverUrl2 + "/api/parkour/best_result_upload/";
    public static string parkour_user_invite => serverUrl2 + "/api/activity/parkour_user_invite/";
}
