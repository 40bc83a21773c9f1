using model.config;

namespace views.kit.badges;

/// <summary>A feature that has something to tell on the badge of its icon.</summary>
public interface INotificatorStateProvider
{
    /// <summary>What the badge showed last, from where it goes on.</summary>
    (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    NotificatorState GetNotificatorState(out int count);
}
