using model.content;
using Newtonsoft.Json;
using BoosterType = model.content.boosters.TYPE;

namespace match3.model;

partial class LevelData
{
    /// <summary>Identifies the attempt, not the level.</summary>
    [JsonIgnore] public string levelKey = "";

    /// <summary>How many pieces a running clan event tags.</summary>
    [JsonIgnore] public (int startNumber, int maxNumber, float probability) tagSettings;

    /// <summary>The reward for winning the level.</summary>
    [JsonIgnore] public RewardModel? winReward;

    /// <summary>Moves of the attempt with two cells, and with one.</summary>
    [JsonIgnore] public int swapCount, clickCount;

    readonly Dictionary<AdditionalGoalType, int> _eventGoalsCount = [];
    readonly Dictionary<StartBoosterSourceType, List<BoosterType>> _activatedBoosters =
        Enum.GetValues<StartBoosterSourceType>().ToDictionary(source => source, _ => new List<BoosterType>());

    int _movesCount;
    int _movesPurchaseCount;
    int _additionalMoves;

    public event Action<int>? MovesCountChange;
    public event Action<int>? MovesPurchaseCountChange;
    public event Action? LevelWin;

    /// <summary>The level's own moves.</summary>
    [JsonIgnore] public int OriginMovesCount { get; private set; }

    /// <summary>Number of moves in the last purchase.</summary>
    [JsonIgnore] public int PurchasedMovesCount { get; private set; }

    /// <summary>Number of moves last shown to the player. Later additions must still be presented.</summary>
    [JsonIgnore] public int ShownMovesCount { get; set; }

    [JsonIgnore] public bool LevelCompleted { get; private set; }

    /// <summary>Set in builds without the town, where boosters come from the command line and apply to every attempt.</summary>
    [JsonIgnore] public bool KeepStartBoosters { get; set; }

    /// <summary>Remaining moves. In a level file, the total number of moves.</summary>
    public int MovesCount
    {
        get => _movesCount;
        set
        {
            if (_movesCount == value) return;
            _movesCount = value;
            MovesCountChange?.Invoke(value);
        }
    }

    public int MovesPurchaseCount
    {
        get => _movesPurchaseCount;
        set
        {
            if (_movesPurchaseCount == value) return;
            _movesPurchaseCount = value;
            MovesPurchaseCountChange?.Invoke(value);
        }
    }

    public int ReshuffleCount { get; set; }

    /// <summary>What has been collected for events and daily tasks in this attempt.</summary>
    [JsonIgnore] public IReadOnlyDictionary<AdditionalGoalType, int> AdditionalGoals => _eventGoalsCount;

    /// <summary>Starts an attempt with additional moves.</summary>
    public void Reset(int additionalMoves)
    {
        foreach (var goal in goals) goal.Reset();
        _additionalMoves = additionalMoves;
        _movesCount = GetPlannedMoves();
        MovesPurchaseCount = 0;
        ReshuffleCount = 0;
        PurchasedMovesCount = ShownMovesCount = 0;
        LevelCompleted = false;
        winReward = null;
        swapCount = clickCount = 0;
        _eventGoalsCount.Clear();
    }

    public void NewAttempt() => levelKey = Guid.NewGuid().ToString();

    public int GetPlannedMoves() => OriginMovesCount + _additionalMoves;

    public void SetOriginMovesCount(int count) => OriginMovesCount = count;

    public void AddPurchasedMoves(int count)
    {
        PurchasedMovesCount = count;
        MovesCount += count;
    }

    public void Reshuffle() => ReshuffleCount++;

    public void LevelWinInvoke()
    {
        LevelCompleted = true;
        LevelWin?.Invoke();
    }

    public void ReachAdditionalGoal(AdditionalGoalType type, int value) =>
        _eventGoalsCount[type] = AdditionalGoalCount(type) + value;

    public void SetAdditionalGoalCount(AdditionalGoalType type, int count) => _eventGoalsCount[type] = count;

    public int AdditionalGoalCount(AdditionalGoalType type) => _eventGoalsCount.GetValueOrDefault(type);

    public List<BoosterType> GetStartBoosters(StartBoosterSourceType source) => _activatedBoosters[source];

    public void ActivateStartBoosters(StartBoosterSourceType source, List<BoosterType> boosters) =>
        _activatedBoosters[source] = [.. boosters];

    public void ClearStartBoosters()
    {
        if (KeepStartBoosters) return;
        foreach (var boosters in _activatedBoosters.Values) boosters.Clear();
    }
}
