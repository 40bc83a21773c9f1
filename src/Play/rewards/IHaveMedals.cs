namespace rewards;

/// <summary>The season, which has its own picture for medals.</summary>
public interface IHaveMedals
{
    /// <summary>Null without a season.</summary>
    string? MedalIcon { get; }

    /// <summary>Whether the season has enough time and levels left for this many medals.</summary>
    bool CanShowOffer(int items, int availableDurationMin);
}
