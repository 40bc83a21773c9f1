/*
 * Stores at most one delay per cell, with its owner, end time and type. The entries are indexed by
 * cell, while a compact list of busy cells lets searches skip the free ones; Write and Remove keep
 * the two in step. Delays end by time in ClearExpiredDelays, or together with their fork in
 * ClearDelays. Times are absolute inside, but callers pass and receive seconds relative to the
 * fork's time.
 */
using System.Globalization;

namespace match3.rules;

/// <summary>The busy cells of a board, where pieces fly, fall, match or are swapped. Each belongs to the fork that made it busy.</summary>
public sealed class GameFieldDelays
{
    /// <summary>
    /// The order matters: Hard treats MATCH and everything after it as hard.
    /// </summary>
    public enum DelayType
    {
        REGULAR = 0,
        EXIT = 1,
        FALL = 2,
        PATH = 3,
        BOUNCE = 4,
        TARGET = 5,
        MATCH = 6,
        SWAP = 7,
        HARD = 8,
    }

    struct Entry
    {
        /// <summary>Null if the cell is free.</summary>
        public GameFieldStatesResultData? Owner;
        public double Until;
        public DelayType Type;

        /// <summary>Position among the busy cells.</summary>
        public int Position;
    }

    // By cell, and the busy cells in no particular order.
    Entry[] _entries = [];
    /// <summary>
    /// Only the first _busyCount elements are valid. Each busy cell occurs once, at the index
    /// stored in its entry's Position.
    /// </summary>
    int[] _busy = [];
    int _busyCount;

    /// <summary>No delay ends on its own before this time.</summary>
    double _nextEnd = double.PositiveInfinity;

    /// <summary>The board that logs the delays of the cells named in its settings.</summary>
    internal GameFieldLogicCore? Core { get; set; }

    /// <summary>The latest end of any delay of the attempt.</summary>
    public double MaxDelayUntil { get; private set; }

    /// <summary>Increases whenever a cell becomes busy or free.</summary>
    public int Changes { get; private set; }

    /// <summary>Whether a later addition must not replace such a delay.</summary>
    public static bool Hard(DelayType type) => type >= DelayType.MATCH;

    /// <summary>
    /// The unsigned comparison also makes negative cells, and those beyond the array, count as
    /// free.
    /// </summary>
    public bool Delayed(int index) => (uint)index < (uint)_entries.Length && _entries[index].Owner != null;

    public bool DelayedHard(int index) => Delayed(index) && Hard(_entries[index].Type);

    public bool DelayedAny() => _busyCount > 0;

    /// <summary>
    /// Replaces whatever delay the cell has, even a hard one or one of another fork.
    /// </summary>
    public void SetDelay(GameFieldStatesResultData result, int index, float delay, DelayType type)
    {
        // Logged before writing, while Delayed still tells whether an older delay is being
        // replaced.
        if (IsLogged(index)) Log(Delayed(index) ? "<color=red>Rewrite</color>" : "<color=blue>Set</color>", result, index, delay, type);
        Write(result, index, result.time + delay, type);
    }

    public void AddDelay(GameFieldStatesResultData result, int index, float delay, DelayType type)
    {
        var until = result.time + delay;
        // A soft delay gives way only to a later end: one until 5.2 yields to 5.5, but not to 5.1
        // or 5.2. A hard one stays in either case.
        var write = !Delayed(index) || (!Hard(_entries[index].Type) && _entries[index].Until < until);
        if (write) Write(result, index, until, type);
        if (IsLogged(index)) Log(write ? "<color=green>Add</color>" : "<color=grey>Add failed</color>", result, index, delay, type);
    }

    public (bool exists, bool own, float remaining, DelayType type) GetDelay(GameFieldStatesResultData result, int index)
    {
        // For a free cell, exists is false and the other values are zero, which reads as REGULAR.
        if (!Delayed(index)) return default;
        ref var entry = ref _entries[index];
        return (true, entry.Owner == result, (float)(entry.Until - result.time), entry.Type);
    }

    public bool HasLocalDelay(GameFieldStatesResultData result)
    {
        for (int i = 0; i < _busyCount; i++)
            if (_entries[_busy[i]].Owner == result)
                return true;
        return false;
    }

    public bool HasLocalDelay(GameFieldStatesResultData result, DelayType type)
    {
        for (int i = 0; i < _busyCount; i++)
            if (_entries[_busy[i]].Owner == result && _entries[_busy[i]].Type == type)
                return true;
        return false;
    }

    /// <summary>
    /// Returns the seconds from the fork's time to its latest end, or 0 if it has no delays. With
    /// time 10 and ends at 10.3 and 10.5, that is 0.5. Ends already past give a negative number.
    /// </summary>
    public float MaxLocalDelay(GameFieldStatesResultData result)
    {
        var until = double.NegativeInfinity;
        for (int i = 0; i < _busyCount; i++)
        {
            ref var entry = ref _entries[_busy[i]];
            if (entry.Owner == result && entry.Until > until) until = entry.Until;
        }
        return double.IsNegativeInfinity(until) ? 0 : (float)(until - result.time);
    }

    public void ClearDelays(GameFieldStatesResultData result)
    {
        // Goes backwards because Remove fills the gap with the last busy cell, which has then been
        // checked already.
        for (var i = _busyCount - 1; i >= 0; i--)
            if (_entries[_busy[i]].Owner == result)
                Remove(_busy[i]);
    }

    public void ClearExpiredDelays(double expire)
    {
        // Skips the scan while nothing can have expired. _nextEnd may be too early after a removal
        // or rewrite, which only costs one scan that sets it anew.
        if (expire < _nextEnd) return;
        _nextEnd = double.PositiveInfinity;
        for (var i = _busyCount - 1; i >= 0; i--)
        {
            ref var entry = ref _entries[_busy[i]];
            // MATCH and SWAP delays outlast their end time and do not count towards _nextEnd.
            if (!EndsByTime(entry.Type)) continue;
            if (entry.Until <= expire) Remove(_busy[i]);
            else if (entry.Until < _nextEnd) _nextEnd = entry.Until;
        }
    }

    /// <summary>
    /// Runs in cell order and reads the entries lazily, so the caller must hold the board's lock
    /// until the enumeration is finished.
    /// </summary>
    public IEnumerable<(int index, GameFieldStatesResultData result, double until, DelayType type)> AllDelays()
    {
        for (int i = 0; i < _entries.Length; i++)
            if (_entries[i].Owner is { } owner)
                yield return (i, owner, _entries[i].Until, _entries[i].Type);
    }

    /// <summary>
    /// Frees the cells but keeps the arrays and MaxDelayUntil; Reset clears the latter too.
    /// </summary>
    public void Clear()
    {
        for (int i = 0; i < _busyCount; i++) _entries[_busy[i]] = default;
        _busyCount = 0;
    }

    public void Reset()
    {
        Clear();
        MaxDelayUntil = 0;
    }

    /// <summary>Whether such a delay ends by time. Others are ended by the fork that set them.</summary>
    static bool EndsByTime(DelayType type) => type is not (DelayType.MATCH or DelayType.SWAP);

    void Write(GameFieldStatesResultData result, int index, double until, DelayType type)
    {
        if (index >= _entries.Length) Grow(index);
        ref var entry = ref _entries[index];
        if (entry.Owner == null)
        {
            // Only a free cell joins the busy list; a rewrite keeps its position.
            entry.Position = _busyCount;
            _busy[_busyCount++] = index;
        }
        entry.Owner = result;
        entry.Until = until;
        entry.Type = type;
        if (until > MaxDelayUntil) MaxDelayUntil = until;
        if (until < _nextEnd) _nextEnd = until;
        Changes++;
    }

    void Grow(int index)
    {
        // Both arrays get the same size, so the busy list has room even if every cell is busy.
        var size = Math.Max(index + 1, _entries.Length * 2);
        Array.Resize(ref _entries, size);
        Array.Resize(ref _busy, size);
    }

    /// <summary>
    /// The cell must be busy. The last busy cell takes its place: removing 4 from 4, 7, 9 leaves 9,
    /// 7.
    /// </summary>
    void Remove(int index)
    {
        var position = _entries[index].Position;
        var last = _busy[--_busyCount];
        _busy[position] = last;
        _entries[last].Position = position;
        // Cleared last, so that it also works when the removed cell is itself the last one.
        _entries[index] = default;
        Changes++;
    }

    bool IsLogged(int index) => Core?.Settings.LoggedDelays is { } logged && logged.Contains(index);

    void Log(string label, GameFieldStatesResultData result, int index, float delay, DelayType type) =>
        Core!.LogError(string.Create(CultureInfo.InvariantCulture,
            $"<b>{result.time:F2} {label}</b> delay at {index}: <b>+{delay:F2}</b> = {result.time + delay:F2}s {type}"));
}
