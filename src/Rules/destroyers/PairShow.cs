using static match3.rules.destroyers.MultiDestroyer;

namespace match3.rules.destroyers;

/// <summary>The timing of a MULTI combined with another special: when each target is reached, turned into a special and activated.</summary>
sealed class PairShow
{
    readonly List<int> _order;
    readonly bool _bombs;

    /// <param name="cells">The targets in the order in which they are reached.</param>
    /// <param name="first">How many belong to the first colour; the others follow later.</param>
    /// <param name="order">The targets in the order in which their specials are activated; bombs explode together.</param>
    public PairShow(List<int> cells, int first, List<int> order, bool bombs)
    {
        (Cells, First, _order, _bombs) = (cells, first, order, bombs);
        Interval = Spread(0.3f, 1.2f);
        DestroyInterval = bombs ? 0 : Spread(0.2f, 0.6f);
    }

    public List<int> Cells { get; }

    public int First { get; }

    public bool HasSecondColor => First < Cells.Count;

    public float Interval { get; }

    public float DestroyInterval { get; }

    /// <summary>The time until the created specials begin to go off.</summary>
    public float Length => Interval * (Cells.Count - 1) + FirstCreationDelay + MinActivableLifetime + (HasSecondColor ? Color2Delay : 0);

    public float ReachTime(int target) => FirstTargetDelay + Start(target);

    public float ReplaceTime(int target) => FirstCreationDelay + Start(target);

    public float GoTime(int target)
    {
        if (_bombs) return Length + (target < First ? 0 : BetweenBombsInterval);
        return Length + DestroyInterval * _order.IndexOf(Cells[target]);
    }

    float Start(int target) => Interval * target + (target < First ? 0 : Color2Delay);

    /// <summary>More targets take longer in total, but follow each other faster.</summary>
    float Spread(float shortest, float more) =>
        (shortest + more * Math.Clamp((Cells.Count - 2) / 9f, 0, 1)) / Math.Max(1, Cells.Count - 1);
}
