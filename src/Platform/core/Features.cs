namespace core;

/// <summary>The way to every feature of the running game. Who asks knows its type and nobody else.</summary>
public static class Features
{
    static IFeatures? Running => BaseController.SystemController?.Features;

    /// <summary>A feature that is there in every game, by its class or by what it does.</summary>
    public static T Get<T>() where T : class => Running!.Get<T>();

    /// <summary>The first feature of a class; null when it is not there, or before the game has begun.</summary>
    public static T? Find<T>() where T : class => All<T>().FirstOrDefault();

    /// <summary>All features of a kind: the members first, then the running events, those on pause last.</summary>
    public static IEnumerable<T> All<T>() where T : class => Running?.All<T>() ?? [];

    /// <summary>Those of the named classes first, in that order.</summary>
    public static IEnumerable<T> All<T>(Type[] order) where T : class =>
        All<T>().OrderBy(feature => Array.FindIndex(order, type => type.IsInstanceOfType(feature)) is var place and >= 0 ? place : order.Length);
}
