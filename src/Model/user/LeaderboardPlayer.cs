using model.config;

namespace model.user;

/// <summary>A row of any leaderboard.</summary>
public sealed class LeaderboardPlayer
{
    public string? PlayerName { get; set; }
    public string? PlayerIcon { get; set; }
    public int Score { get; set; }

    /// <summary>Rank, counted from 0. Equal scores share a rank.</summary>
    public int Position { get; set; }

    /// <summary>Row, counted from 0. The displayed place is one higher.</summary>
    public int Index { get; set; }

    /// <summary>Whether it is the player's own row.</summary>
    public bool God { get; set; }

    public bool HasBp { get; set; }
    public string? UserID { get; set; }
    public ClanPlayerRole Role { get; set; }
    public UserFrame UserFrame { get; set; }
    public int SkillLevel { get; set; }

    /// <summary>Distinguishes rows with the same name; 0 for a unique name.</summary>
    public int DuplicateNameCount { get; set; }

    public int Crowns { get; set; }

    /// <summary>Additional text, depending on the leaderboard.</summary>
    public string? AdditionalParam { get; set; }
    public string? AdditionalParam2 { get; set; }
    public string? AdditionalParam3 { get; set; }
}
