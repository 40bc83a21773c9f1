using System.Collections;
using System.Globalization;
using System.Runtime.Serialization;
using match3.model;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;

namespace match3.rules.autoplay;

/// <summary>
/// The record of one attempt: its first pieces and everything that the rules have shown. A screen can replay it without playing the game.
/// </summary>
public sealed partial class AutoplayRecord
{
    public const string LogCommand = "Log";
    public const string LogErrorCommand = "LogError";
    public const string FrameCommand = "Frame";

    /// <summary>A recorded operation of the screen with its arguments.</summary>
    public sealed class Command
    {
        /// <summary>Seconds by the clock of the rules.</summary>
        public float Time { get; init; }

        public string Name { get; init; } = "";
        public object?[] Args { get; init; } = [];

        /// <summary>Set by hand in a file: the replay then logs the command before showing it.</summary>
        public bool Log { get; init; }

        public bool ShouldSerializeLog() => false;

        public override string ToString() =>
            string.Create(CultureInfo.InvariantCulture, $"Time {Time:F2}s Name '{Name}' Args[{string.Join(' ', Args)}]");
    }

    // The board's thread and the main thread both write here.
    readonly List<Command> _pending = [];
    IGameFieldTimeController? _timeController;

    [JsonConstructor]
    AutoplayRecord() { }

    /// <param name="fullRecord">Whether to record everything instead of only log lines.</param>
    public AutoplayRecord(int id, bool fullRecord, IGameFieldTimeController timeController)
    {
        Id = id;
        FullRecord = fullRecord;
        _timeController = timeController;
    }

    public int Id { get; init; }
    public bool FullRecord { get; init; }
    [JsonConverter(typeof(StringEnumConverter))] public LevelData.END_RESON Status { get; set; }

    /// <summary>Seconds by the clock of the rules.</summary>
    public float TimeSpent { get; set; }

    public int MovesSpent { get; set; }
    public int RandomMoves { get; set; }

    /// <summary>Reshuffles that the player did not ask for.</summary>
    public int Reshuffles { get; set; }

    public int Errors { get; set; }
    public float FirstErrorTime { get; set; }

    /// <summary>Packed codes by cell; 0 without a piece.</summary>
    public List<uint> StartChips { get; private set; } = [];

    public List<Command> Commands { get; } = [];

    public void SetTimeController(IGameFieldTimeController timeController) => _timeController = timeController;

    float Now => (float)_timeController!.Time();

    /// <summary>Records an operation of the screen with its arguments as they are now.</summary>
    public void Rec(string name, params object[] args)
    {
        TimeSpent = Now;
        if (!FullRecord && name is not (LogCommand or LogErrorCommand)) return;
        if (name == nameof(IPieceEffects.FallChip))
        {
            if (args is not [GameFieldFall.Step step, bool isCoveredBeforeFall, bool isCoveredAfterFall]) return;
            args =
            [
                step.Number, step.StartIndex, step.EndIndex, step.Direction, step.StartTime, step.EndTime,
                step.StartSpeed, step.EndSpeed, step.Acceleration, isCoveredBeforeFall, isCoveredAfterFall,
            ];
        }
        // The caller may change its lists after the call.
        var command = new Command { Time = Now, Name = name, Args = Array.ConvertAll(args, arg => arg is IEnumerable and not string ? Copy(arg) : arg) };
        lock (_pending) _pending.Add(command);
    }

    public void Log(string message) => Rec(LogCommand, message);

    public void LogError(string message)
    {
        if (Errors++ == 0) FirstErrorTime = Now;
        Rec(LogErrorCommand, message);
    }

    public void RecordFrameCommand(float time, float deltaTime) => Rec(FrameCommand, time, deltaTime);

    public void RecordStartChips(IReadOnlyList<GameFieldChipData?> chips) => StartChips = [.. chips.Select(chip => chip?.GetData() ?? 0)];

    /// <summary>Gives the pieces of a board the types and colours that they had at the start of the record.</summary>
    public void LoadStartChips(IReadOnlyList<GameFieldChipData?> chips)
    {
        for (int i = 0; i < Math.Min(chips.Count, StartChips.Count); i++) chips[i]?.SetData(StartChips[i]);
    }

    static object Copy(object list) => ((IEnumerable)list).Cast<object>().ToArray();

    [OnSerializing]
    void TakePending(StreamingContext context)
    {
        lock (_pending)
        {
            Commands.AddRange(_pending);
            _pending.Clear();
        }
    }
}
