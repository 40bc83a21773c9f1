namespace core;

/// <summary>Provides access to every feature of the running game, by its type.</summary>
public static class Features
{
    static IFeatures? Running => BaseController.SystemController?.Features;

    /// <summary>Returns a feature that always exists, by its class or an interface.</summary>
    public static T Get<T>() where T : class => Running!.Get<T>();

    /// <summary>Returns the first feature of a type; null if there is none, or before the game has begun.</summary>
    public static T? Find<T>() where T : class => Running?.Find<T>();

    /// <summary>Returns all features of a type: first the permanent ones, then running events, then paused ones.</summary>
    public static IEnumerable<T> All<T>() where T : class => Running?.All<T>() ?? [];

    /// <summary>Returns features of the given classes first, in that order.</summary>
    public static IEnumerable<T> All<T>(Type[] order) where T : class =>
        All<T>().OrderBy(feature => Array.FindIndex(order, type => type.IsInstanceOfType(feature)) is var place and >= 0 ? place : order.Length);
}
