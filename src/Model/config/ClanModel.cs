using model.user;

namespace model.config;

public interface IClanModel
{
    string Id { get; set; }
    string Name { get; set; }
    string Description { get; set; }
    string Emblem { get; set; }
    ClanType Type { get; set; }
    int MinLevel { get; set; }
    int ClanLevel { get; set; }
    ClanActivity Activity { get; set; }
    List<ClanPlayerModel> Players { get; set; }
    int PlayersCount { get; set; }
    string[] Requests { get; set; }
    List<ClanImproveRequestModel> Improves { get; set; }
    string CCode { get; set; }
    int MaxPlayers { get; set; }
}

/// <summary>A clan as the server describes it.</summary>
public class ClanModel : IClanModel
{
    public string Id { get; set; } = "";
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>A <see cref="ClanEmblemModel.Id"/>.</summary>
    public string Emblem { get; set; } = "";

    public ClanType Type { get; set; }

    /// <summary>The completed level needed to join.</summary>
    public int MinLevel { get; set; }

    public int ClanLevel { get; set; }
    public ClanActivity Activity { get; set; }
    public List<ClanPlayerModel> Players { get; set; } = [];
    public int PlayersCount { get; set; }

    /// <summary>The players who asked to join.</summary>
    public string[] Requests { get; set; } = [];

    public List<ClanImproveRequestModel> Improves { get; set; } = [];
    public string CCode { get; set; } = "";
    public int MaxPlayers { get; set; }

    public ClanPlayerModel? GetUserPlayer(string userId) => Players.Find(player => player.Id == userId);
}

/// <summary>A clan as it comes in an answer.</summary>
public sealed class ClanRequestModel : ClanModel;

public enum ClanType
{
    Public = 0,
    Private = 1,
}

public enum ClanActivity
{
    Low = 0,
    Medium = 1,
    High = 2,
}

/// <summary>A reward that a member has earned for the clan.</summary>
public sealed class ClanImproveRequestModel : IClanImprove
{
    public string Id { get; set; } = "";
    public long ImproveTimeout { get; set; }
    public string UserId { get; set; } = "";
    public string ClanId { get; set; } = "";

    /// <summary>A <see cref="ClanImproveModel.Id"/>.</summary>
    public int ImproveType { get; set; }

    /// <summary>Server time in seconds.</summary>
    public long ImproveCreateTime { get; set; }
}
