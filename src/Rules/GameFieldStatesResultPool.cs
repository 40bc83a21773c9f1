namespace match3.rules;

/// <summary>Unused forks. Inputs take them on the main thread; the board's thread returns them.</summary>
public sealed class GameFieldStatesResultPool
{
    readonly Stack<GameFieldStatesResultData> _resultsPool = [];
    readonly Lock _lock = new();
    int _lastId;

    public GameFieldStatesResultData GetResultFromPool()
    {
        lock (_lock)
        {
            if (!_resultsPool.TryPop(out var result)) result = new GameFieldStatesResultData();
            result.id = ++_lastId;
            return result;
        }
    }

    /// <summary>Returns false if the fork was already unused.</summary>
    public bool ReturnResultToPool(GameFieldStatesResultData result)
    {
        lock (_lock)
        {
            if (result.id == 0) return false;
            result.Clear();
            _resultsPool.Push(result);
            return true;
        }
    }

    public void Clear()
    {
        lock (_lock)
        {
            _resultsPool.Clear();
            _lastId = 0;
        }
    }
}
