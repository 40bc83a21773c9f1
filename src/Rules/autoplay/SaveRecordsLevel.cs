namespace match3.rules.autoplay;

/// <summary>Which attempts of a batch are kept in files.</summary>
public enum SaveRecordsLevel
{
    Off = 0,

    /// <summary>Every attempt, with what was logged only.</summary>
    Logging = 1,

    /// <summary>Whole attempts that were not won, had errors or needed too many reshuffles.</summary>
    ErrorOnly = 2,

    All = 3,
}
