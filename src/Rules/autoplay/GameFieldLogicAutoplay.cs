using System.Globalization;
using System.Text;
using match3.model;
using match3.rules.search;
using static match3.model.GameFieldChipData;
using static match3.model.PossibleMoveData;

namespace match3.rules.autoplay;

/// <summary>
/// Plays a level without a screen: whenever the board rests, it makes the most valuable move. One bot plays any number of attempts, each to its end
/// in one call.
/// </summary>
public sealed class GameFieldLogicAutoplay
{
    /// <summary>Default number of moves in an attempt, regardless of the level: a lost game would not show how many it needs.</summary>
    public const int StartMoves = 100;

    /// <summary>Moves with a lower priority number than this are always made first.</summary>
    const int ParamountMovePriority = 4;

    readonly GameFieldLogicCore _logicCore;
    readonly LevelData _levelData;
    readonly float _random;
    readonly float _playtimeLimit;
    readonly int _originMovesCount;
    readonly IBotStatistics? _statistics;
    readonly Action<string>? _logError;
    readonly IReadOnlyList<uint> _boosters;
    bool _hasPlacedBoosters;

    /// <param name="levelData">The text of the level file.</param>
    /// <param name="random">Probability of any legal move instead of the best one.</param>
    /// <param name="playtimeLimit">Logic seconds.</param>
    /// <param name="statistics">Null if nothing is reported.</param>
    /// <param name="logError">Receives failures in addition to the record.</param>
    /// <param name="moves">Number of moves in every attempt.</param>
    /// <param name="boosters">Codes of the pieces that the bot brings along.</param>
    public GameFieldLogicAutoplay(string levelData, float random, float playtimeLimit, string levelName, GameFieldSettings settings,
        IBotStatistics? statistics = null, Action<string>? logError = null, int moves = StartMoves, IReadOnlyList<uint>? boosters = null)
    {
        _levelData = LevelFile.Read(levelData, levelName);
        _levelData.tutorial = null;
        _originMovesCount = _levelData.OriginMovesCount;
        _levelData.SetOriginMovesCount(moves);
        _random = random;
        _playtimeLimit = playtimeLimit;
        _statistics = statistics;
        _logError = logError;
        _boosters = boosters ?? [];

        _logicCore = new GameFieldLogicCore(null, true, statistics != null, settings);
        _logicCore.OnLog += (_, message) => Record.Log(message);
        _logicCore.OnLogError += ReportError;
        _logicCore.OnLogException += ReportException;
        _logicCore.StateLoopFinished += MakeMove;
        if (statistics != null) _logicCore.ActionsEventSent += statistics.SendActionsEvent;
    }

    /// <summary>Raised when the board has come to rest, before the next move. The second argument holds all possible moves.</summary>
    public event Action<GameFieldLogicCore, IReadOnlyList<PossibleMoveResult>>? BoardRested;

    /// <summary>The record of the current attempt.</summary>
    public AutoplayRecord Record { get; private set; } = null!;

    /// <summary>The clock for the records of all attempts.</summary>
    public IGameFieldTimeController TimeController => _logicCore.TimeController;

    /// <summary>The progress of the current attempt.</summary>
    public IReadOnlyList<GoalData> Goals => _levelData.goals;

    /// <summary>Plays one attempt and writes it into the record.</summary>
    public void RunAutoplay(AutoplayRecord record, Match3Levels match3Config, CancellationToken cancelToken = default)
    {
        Record = record;
        _hasPlacedBoosters = _boosters.Count == 0;
        try
        {
            _levelData.Reset(0);
            _levelData.NewAttempt();
            _statistics?.SendBotEvent("start", _levelData, _originMovesCount);
            _logicCore.Init(_levelData, match3Config, 1, record.FullRecord ? record : null);
            _logicCore.RunAutoplay(_playtimeLimit, cancelToken);
        }
        catch (Exception failure)
        {
            ReportException(failure);
        }
        FinishAttempt();
        _logicCore.Dispose();
    }

    void FinishAttempt()
    {
        Record.Status = _logicCore.GameEndResult;
        Record.MovesSpent = _logicCore.MovesSpent;
        Record.TimeSpent = (float)_logicCore.Time;
        _levelData.MovesCount = _logicCore.MovesCount;
        _levelData.ReshuffleCount = Record.Reshuffles;
        _statistics?.SendBotEvent(Record.Status == LevelData.END_RESON.WIN ? "win" : "lose", _levelData, _originMovesCount);
        _statistics?.SendActionsEvent("bot", "finish", 0, 0, 0, $"{Record.Status}", _levelData.levelName);
    }

    /// <summary>Called when the board has come to rest.</summary>
    void MakeMove()
    {
        if (!_hasPlacedBoosters) PlaceBoosters();
        var moves = GetSortedMoves();
        BoardRested?.Invoke(_logicCore, moves);
        if (moves.Count == 0)
        {
            ReportError("Autoplay stuck. No moves available");
            return;
        }

        var index = 0;
        if (_random > 0 && moves.Count > 1 && _logicCore.OtherRandom.NextDouble() < _random) index = _logicCore.OtherRandom.Next(moves.Count);
        if (index > 0)
        {
            Record.RandomMoves++;
            _logicCore.Log(0, $"Random move {Record.RandomMoves}/{_logicCore.MovesSpent + 1}");
        }
        _logicCore.MakeAutoplayMove(moves[index].From, moves[index].To);
    }

    /// <summary>As in the game, the boosters wait until there is room for all of them.</summary>
    void PlaceBoosters()
    {
        var free = _logicCore.StartBoostersAvailableIndexes(hasTutorial: false);
        if (free.Count < _boosters.Count) return;
        _hasPlacedBoosters = true;
        var isHorizontal = _logicCore.OtherRandom.NextDouble() < _logicCore.Match3Config.StartBoosterLinearHorizontalChance;
        foreach (var booster in _boosters) _logicCore.PlaceBooster(_logicCore.TakeCell(free, booster), BroughtPieces.Turn(booster, isHorizontal));
    }

    /// <summary>Returns all possible moves, best first.</summary>
    List<PossibleMoveResult> GetSortedMoves()
    {
        var moves = PossibleMovesSearcher.Search(_logicCore, activateByTapOnly: false);
        if (moves.Count == 0) return moves;

        var total = _logicCore.DamageSearcher.CalculateMoveValues(moves) / GoalValues.GoalMultiplier;
        foreach (var move in moves)
        {
            foreach (var part in move.Parts)
                if (part.Type == MoveType.Create)
                    move.SpecValue += SpecChipCreationValue(part.SpecType) * total;
            move.Parts.Sort((a, b) => b.Damage.CompareTo(a.Damage));
        }
        moves.Sort((a, b) => Priority(a) != Priority(b) ? Priority(a).CompareTo(Priority(b)) : b.Value.CompareTo(a.Value));
        if (_logicCore.LogLevel >= 0) LogMoves(moves, total);
        return moves;
    }

    /// <summary>Returns the value of a new special as a share of the whole board.</summary>
    static float SpecChipCreationValue(TYPE type) => type switch
    {
        TYPE.BOMB => 0.07f,
        TYPE.LINEAR => 0.05f,
        TYPE.MULTI => 0.08f,
        _ => 0.04f,
    };

    /// <summary>Pairs with a MULTI always go first; all other moves go by their value.</summary>
    static int Priority(PossibleMoveResult move)
    {
        if (move.Parts[0] is not { Type: MoveType.Merge } merge) return ParamountMovePriority;
        return SwapSpecialChipSearcher.GetSpecialLogic(merge.SpecType, merge.SpecType2) switch
        {
            SPEC_LOGIC.MULTI_MULTI => 1,
            SPEC_LOGIC.MULTI_BOMB => 2,
            SPEC_LOGIC.MULTI_LINE or SPEC_LOGIC.MULTI_FLY => 3,
            _ => ParamountMovePriority,
        };
    }

    void LogMoves(List<PossibleMoveResult> moves, float total)
    {
        var text = new StringBuilder();
        text.Append(CultureInfo.InvariantCulture, $"Autoplay move <b>{_logicCore.MovesSpent + 1}</b>   total value: <b>{total:F1}</b>");
        foreach (var move in moves)
            text.Append(CultureInfo.InvariantCulture, $"\r\n<color=yellow><b>{move.Value / total * 100:F1}%</b></color>  {move}");
        Record.Log(text.ToString());
    }

    void ReportError(string message)
    {
        _logError?.Invoke($"GameFieldLogicAutoplay error at level '{_levelData.levelName}' id {Record.Id}: {message}\r\n{Environment.StackTrace}");
        Record.LogError(message);
    }

    void ReportException(Exception failure)
    {
        _logError?.Invoke($"GameFieldLogicAutoplay error at level '{_levelData.levelName}' id {Record.Id}: {failure}");
        Record.LogError($"{failure.Message}\nStack:\n{failure.StackTrace}");
    }
}
