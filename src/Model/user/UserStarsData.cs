/*
 * Puts star names on the counter, events and delayed releases inherited from CounterData, and adds
 * a stored total that spending does not lower.
 */
using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's stars.</summary>
public sealed class UserStarsData : CounterData
{
    /// <summary>
    /// Private, so Json.NET stores it only because of the attribute.
    /// </summary>
    [JsonProperty] int received;

    public event Action<int, int>? StarsAmountChanged
    {
        add => AmountChanged += value;
        remove => AmountChanged -= value;
    }

    public event Action<int, int>? ViewStarsAmountChanged
    {
        add => ViewAmountChanged += value;
        remove => ViewAmountChanged -= value;
    }

    /// <summary>All stars ever received.</summary>
    public int GetReceived() => received;

    public Task ReleaseDelayedStars(RewardSource source, float delay) => ReleaseDelayed(source, delay);

    /// <summary>
    /// Not awaited, so callers cannot tell when the release is over.
    /// </summary>
    public void ReleaseDelayedStars(SPEND_DELAY_TYPE id, float delay) => ReleaseDelayed(id, delay).Forget();

    protected override void Add(int term)
    {
        // Negative terms are skipped: after +3 and -2, this is still 3.
        if (term > 0) received += term;
        base.Add(term);
    }
}
