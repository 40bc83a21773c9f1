namespace match3.rules.autoplay;

/// <summary>Which attempts of a batch are kept in files.</summary>
public enum SaveRecordsLevel
{
    Off = 0,

    /// <summary>Every attempt, but only its log lines.</summary>
    Logging = 1,

    /// <summary>Complete attempts that were lost, had errors or needed too many reshuffles.</summary>
    ErrorOnly = 2,

    All = 3,
}
