using engine;

namespace match3.view;

/// <summary>An obstacle that shows a changing value, updated with each visible hit.</summary>
/// <typeparam name="T">Remaining hits, colours or other changing data.</typeparam>
public abstract class ObstacleViewController<T> : ObstacleViewController
{
    readonly DelayedValues<T> _updates;

    protected ObstacleViewController() => _updates = new DelayedValues<T>(Show);

    protected void ShowLater(T value, float delay) => _updates.Add(value, delay);

    /// <summary>Drops all waiting values.</summary>
    protected void DropUpdates() => _updates.Clear();

    protected abstract void Show(T value);

    protected override void OnUpdate() => _updates.Update(Engine.Current.Clock.Time);
}
