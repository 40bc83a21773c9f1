namespace core;

/// <summary>The features of the running game, as those parts see them that know none of them.</summary>
public interface IFeatures
{
    /// <summary>A feature that is there in every game, by its class or by what it does.</summary>
    T Get<T>() where T : class;

    /// <summary>All features of a kind: the members first, then the running events, those on pause last.</summary>
    IEnumerable<T> All<T>() where T : class;
}
