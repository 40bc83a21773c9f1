namespace match3.rules.autoplay;

/// <summary>The application in which bots play and games are recorded. Called from any thread.</summary>
public interface IAutoplayHost
{
    /// <summary>Three numbers joined by dots.</summary>
    string BuildVersion { get; }

    /// <summary>Where recorded games are saved.</summary>
    string DataFolder { get; }

    IBotStatistics Statistics { get; }

    void Log(string message);
    void Error(string message);
}
