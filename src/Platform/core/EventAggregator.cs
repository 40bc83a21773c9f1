using engine.scene;
using model.config;

namespace core;

/// <summary>
/// Sends messages between features that do not know each other. A message reaches the listeners of exactly its type, within the call and in the order
/// in which they subscribed. Destroyed listeners are skipped.
/// </summary>
public static class EventAggregator
{
    static readonly PerGame<Dictionary<Type, Subscription[]>> Running = new(static () => []);

    static Dictionary<Type, Subscription[]> Subscriptions => Running.Value;

    /// <summary>A listener has one handler per type; further ones are ignored.</summary>
    public static void AddListener<T>(object listener, Action<T> handler)
    {
        var present = GetLiving<T>();
        if (!present.Any(one => one.Listener == listener)) Subscriptions[typeof(T)] = [.. present, new(listener, handler)];
    }

    public static void RemoveListener<T>(object listener) =>
        Subscriptions[typeof(T)] = [.. Get<T>().Where(one => one.Listener != listener)];

    public static void Invoke<T>(T message)
    {
        foreach (var one in GetLiving<T>()) ((Action<T>)one.Handler)(message);
    }

    /// <summary>Ends all subscriptions before a restart.</summary>
    public static void ForceClean() => Subscriptions.Clear();

    /// <summary>Removes destroyed listeners; otherwise a closed window would stay in memory until the next message.</summary>
    static Subscription[] GetLiving<T>()
    {
        var all = Get<T>();
        return all.Any(IsDead) ? Subscriptions[typeof(T)] = [.. all.Where(static one => !IsDead(one))] : all;
    }

    static Subscription[] Get<T>() => Subscriptions.GetValueOrDefault(typeof(T), []);

    static bool IsDead(Subscription one) => one.Listener is Component { Exists: false } or Node { Exists: false };

    readonly record struct Subscription(object Listener, Delegate Handler);
}
