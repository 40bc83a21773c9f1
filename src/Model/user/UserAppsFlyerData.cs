namespace model.user;

/// <summary>What the attribution service has been told.</summary>
public sealed class UserAppsFlyerData
{
    /// <summary>0 or 1: each of these is reported once.</summary>
    public int sendCountBankShow;
    public int sendCountBankOpen;
    public int sendCountBankMore;

    /// <summary>The last day since the install that was reported.</summary>
    public int lastSendLtValue = -1;

    public int sendCountSkip;
    public List<string> skippedScenarioId = [];
    public AppsFlyerAttribution attribution = new();

    /// <summary>Events in JSON that the service has not confirmed yet, by id.</summary>
    public Dictionary<int, string> events = [];
}

/// <summary>Where the install came from, under the service's own names.</summary>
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
