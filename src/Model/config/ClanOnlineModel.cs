namespace model.config;

/// <summary>The members of a clan who are online.</summary>
public sealed class ClanOnlineModel
{
    public List<ClanPlayerOnlineModel> Online { get; set; } = [];
}

public sealed class ClanPlayerOnlineModel
{
    public string Id { get; set; } = "";

    /// <summary>1 if the member is online.</summary>
    public int Status { get; set; }
}
