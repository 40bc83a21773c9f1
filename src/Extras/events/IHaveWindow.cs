namespace events;

/// <summary>An event whose icon opens a window that may not be ready at once, for example while the store's prices are loading.</summary>
public interface IHaveWindow
{
    bool WindowIsReady { get; }
}
