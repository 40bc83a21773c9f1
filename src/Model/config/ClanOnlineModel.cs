namespace model.config;

/// <summary>The members of a clan who are present.</summary>
public sealed class ClanOnlineModel
{
    public List<ClanPlayerOnlineModel> Online { get; set; } = [];
}

public sealed class ClanPlayerOnlineModel
{
    public string Id { get; set; } = "";

    /// <summary>1 when the member is there.</summary>
    public int Status { get; set; }
}
