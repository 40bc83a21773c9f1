/*
 * Asks each provider once and keeps two sums, one for rewards and one for everything, then picks
 * the sum that fits the final state. A provider that throws is logged and does not stop the
 * others.
 */
using engine;
using model.config;

namespace views.kit.badges;

/// <summary>Combines several badges into one: the number of rewards if there are any, otherwise the number of other things to do.</summary>
public static class BadgeSum
{
    public static (NotificatorState State, int Count) Of(IEnumerable<INotificatorStateProvider> providers)
    {
        var state = NotificatorState.Disabled;
        int rewards = 0, total = 0;
        foreach (var provider in providers)
        {
            var (one, count) = Ask(provider);
            // Rewards and openings need a count to matter, but other enabled states pass even with
            // zero.
            if (one == NotificatorState.Disabled || one is NotificatorState.Reward or NotificatorState.Open && count == 0) continue;
            if (one == NotificatorState.Reward)
            {
                rewards += count;
                state = NotificatorState.Reward;
            }
            else if (state != NotificatorState.Reward) state = NotificatorState.ActivityBig;
            // A big activity counts as one, whatever its number. Reward 2, Open 3 and ActivityBig
            // 5 give (Reward, 2); without the reward, the result is (ActivityBig, 3 + 1 = 4).
            total += one == NotificatorState.ActivityBig ? 1 : count;
        }
        return (state, state == NotificatorState.Reward ? rewards : total);
    }

    static (NotificatorState, int) Ask(INotificatorStateProvider provider)
    {
        try
        {
            return (provider.GetNotificatorState(out int count), count);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"The badge of {provider.GetType().Name}");
            return default;
        }
    }
}
