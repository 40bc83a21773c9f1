namespace events;

/// <summary>An event whose icon opens a window that may have to wait, as for the store's prices.</summary>
public interface IHaveWindow
{
    bool WindowIsReady { get; }
}
