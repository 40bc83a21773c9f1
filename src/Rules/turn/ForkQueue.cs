using match3.rules.states;

namespace match3.rules.turn;

/// <summary>All forks in progress on a board, and unused ones.</summary>
sealed class ForkQueue(GameFieldDelays delays)
{
    readonly List<GameFieldStatesResultData> _forks = [];
    readonly GameFieldStatesResultPool _free = new();

    public bool IsEmpty => _forks.Count == 0;

    /// <summary>The fork that is due first; among equal ones, the one that was added first.</summary>
    public GameFieldStatesResultData Next
    {
        get
        {
            var next = _forks[0];
            foreach (var fork in _forks)
                if (fork.time < next.time)
                    next = fork;
            return next;
        }
    }

    public List<GameFieldStatesResultData>.Enumerator GetEnumerator() => _forks.GetEnumerator();

    /// <summary>Returns a fresh fork, which is not yet in the queue.</summary>
    public GameFieldStatesResultData Create(BaseState state)
    {
        var fork = _free.GetResultFromPool();
        fork.delays = delays;
        fork.state = state;
        return fork;
    }

    /// <param name="time">Logic time at which it is due.</param>
    public void Add(GameFieldStatesResultData fork, double time)
    {
        fork.time = time;
        _forks.Add(fork);
    }

    public GameFieldStatesResultData Add(BaseState state, double time)
    {
        var fork = Create(state);
        Add(fork, time);
        return fork;
    }

    /// <summary>Removes a fork whose work is done.</summary>
    public void End(GameFieldStatesResultData fork)
    {
        _forks.Remove(fork);
        Release(fork);
    }

    /// <summary>Makes a fork available again that is not in the queue.</summary>
    public void Release(GameFieldStatesResultData fork)
    {
        fork.ClearDelays();
        _free.ReturnResultToPool(fork);
    }

    /// <summary>Discards all remaining work.</summary>
    public void Clear()
    {
        foreach (var fork in _forks) Release(fork);
        _forks.Clear();
    }

    /// <summary>Discards all work and restarts the numbering.</summary>
    public void Reset()
    {
        _forks.Clear();
        _free.Clear();
    }
}
