namespace rewards;

/// <summary>The season, whose medals look different each time.</summary>
public interface IHaveMedals
{
    /// <summary>Null while no season runs.</summary>
    string? MedalIcon { get; }

    /// <summary>There is enough left of the season, and of its track, for so many medals.</summary>
    bool CanShowOffer(int items, int availableDurationMin);
}
