/*
 * Steps a Notificator through a fixed list of states, one for each round that Repeater passes to
 * Show.
 */
using engine.scene;
using model.config;
using views.kit.badges;

namespace gallery.kit;

/// <summary>Shows a badge in all its states.</summary>
sealed class BadgeStates : Repeater
{
    static readonly (NotificatorState State, int Count)[] States =
    [
        (NotificatorState.ActivityBig, 3), (NotificatorState.ActivityBig, 4), (NotificatorState.Reward, 1), (NotificatorState.Reward, 250),
        (NotificatorState.Open, 0), (NotificatorState.Disabled, 0),
    ];

    /// <summary>The first state.</summary>
    [Bound] int _first;

    protected override void Show(int round)
    {
        // Wraps round the list: with `_first` 4, round 3 gives 7 % 6 = 1, the second entry.
        var (state, count) = States[(round + _first) % States.Length];
        Node.GetBelow<Notificator>()!.SetNotificatorState(state, count);
    }
}
