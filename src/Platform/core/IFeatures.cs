namespace core;

/// <summary>The features of the running game, for layers that do not know them.</summary>
public interface IFeatures
{
    /// <summary>Returns a feature that always exists, by its class or an interface.</summary>
    T Get<T>() where T : class;

    /// <summary>Returns the first feature of a type, or null.</summary>
    T? Find<T>() where T : class;

    /// <summary>Returns all features of a type: first the permanent ones, then running events, then paused ones.</summary>
    IEnumerable<T> All<T>() where T : class;
}
