namespace model.user;

/// <summary>Data already reported to the attribution service.</summary>
public sealed class UserAppsFlyerData
{
    /// <summary>0 or 1, because each of these is reported only once.</summary>
    public int sendCountBankShow;
    public int sendCountBankOpen;
    public int sendCountBankMore;

    /// <summary>The last reported day since the installation.</summary>
    public int lastSendLtValue = -1;

    public int sendCountSkip;
    public List<string> skippedScenarioId = [];
    public AppsFlyerAttribution attribution = new();

    /// <summary>Events as JSON by id, which the service has not confirmed yet.</summary>
    public Dictionary<int, string> events = [];
}

/// <summary>The source of the installation, with the service's own names.</summary>
public sealed class AppsFlyerAttribution
{
    public string? adgroup_id;
    public string? retargeting_conversion_type;
    public bool is_fb;
    public bool is_first_launch;
    public bool iscache;
    public string? click_time;
    public string? match_type;
    public string? adset;
    public string? af_channel;
    public bool is_paid;
    public string? campaign_id;
    public string? install_time;
    public string? media_source;
    public string? agency;
    public string? af_siteid;
    public string? af_status;
    public string? ad_id;
    public string? af_sub1;
    public string? af_sub2;
    public string? af_sub3;
    public string? af_sub4;
    public string? af_sub5;
    public string? adset_id;
    public string? campaign;
    public string? http_referrer;
    public bool is_mobile_data_terms_signed;
    public string? adgroup;
    public string? af_message;
}
