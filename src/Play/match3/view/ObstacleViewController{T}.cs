using engine;

namespace match3.view;

/// <summary>An obstacle that shows one value after the other, each when its hit is seen.</summary>
/// <typeparam name="T">Hits that are left, colours, whatever changes.</typeparam>
public abstract class ObstacleViewController<T> : ObstacleViewController
{
    readonly DelayedValues<T> _updates;

    protected ObstacleViewController() => _updates = new DelayedValues<T>(Show);

    protected void ShowLater(T value, float delay) => _updates.Add(value, delay);

    /// <summary>Nothing that waits will be shown.</summary>
    protected void DropUpdates() => _updates.Clear();

    protected abstract void Show(T value);

    protected override void OnUpdate() => _updates.Update(Engine.Current.Clock.Time);
}
