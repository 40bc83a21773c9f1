namespace clans.tabs;

/// <summary>A tab that shows data from the server, and can load it before it is opened.</summary>
public interface ILoadableClanTab
{
    /// <summary>Completes when the data is loaded, or loading has failed. Repeated calls return the same task.</summary>
    Task Load();
}
