using model.config;

namespace model.user;

/// <summary>One row of any leaderboard.</summary>
public sealed class LeaderboardPlayer
{
    public string? PlayerName { get; set; }
    public string? PlayerIcon { get; set; }
    public int Score { get; set; }

    /// <summary>Rank from 0; equal scores share one.</summary>
    public int Position { get; set; }

    /// <summary>Row from 0; the place shown is one more.</summary>
    public int Index { get; set; }

    /// <summary>The player's own row.</summary>
    public bool God { get; set; }

    public bool HasBp { get; set; }
    public string? UserID { get; set; }
    public ClanPlayerRole Role { get; set; }
    public UserFrame UserFrame { get; set; }
    public int SkillLevel { get; set; }

    /// <summary>Tells rows of one name apart; 0 for a name that occurs once.</summary>
    public int DuplicateNameCount { get; set; }

    public int Crowns { get; set; }

    /// <summary>What a board shows besides, each board its own.</summary>
    public string? AdditionalParam { get; set; }
    public string? AdditionalParam2 { get; set; }
    public string? AdditionalParam3 { get; set; }
}
