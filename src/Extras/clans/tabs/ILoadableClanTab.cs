namespace clans.tabs;

/// <summary>A tab that shows something from the server, and can fetch it before it is opened.</summary>
public interface ILoadableClanTab
{
    /// <summary>Ends when it is there, or cannot be had. Whoever asks again meanwhile waits for the same.</summary>
    Task Load();
}
