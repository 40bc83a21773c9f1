using model.config;

namespace views.kit.badges;

/// <summary>A feature whose icon has a badge.</summary>
public interface INotificatorStateProvider
{
    /// <summary>The badge's last state, from which it continues.</summary>
    (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    NotificatorState GetNotificatorState(out int count);
}
