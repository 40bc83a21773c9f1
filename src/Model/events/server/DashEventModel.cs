using MessagePack;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>A dash: a short session, in which levels won at the first try score most. Only the first place wins.</summary>
[MessagePackObject]
public sealed class DashEventModel : TournamentEventModelBase
{
    /// <summary>Milliseconds from a lost session to the next.</summary>
    [Key(27)] public long CountdownTime;

    /// <summary>With fewer milliseconds left of the event, there is no next one.</summary>
    [Key(28)] public long FailFinishTime;

    [Key(30)] public int FirstTryScore;
    [Key(31)] public int SecondTryScore;
    [Key(32)] public int ThirdPlusTryScore;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(33)] public List<string> IgnoreLevels = [];

    /// <summary>Bonus levels do not count.</summary>
    [Key(34)] public bool IgnoreBonus;
}

public sealed class DashEventData : TournamentEventDataBase<DashEventModel>
{
    /// <summary>Server time.</summary>
    public long SessionEndTime;
    public long CountdownEndTime;

    /// <summary>Sessions begun.</summary>
    public int SessionCount;

    /// <summary>The session's time is over, and the board decides.</summary>
    public bool SessionEnd;

    public DashState State;

    /// <summary>A window was opened on the way to a level, which begins when it closes.</summary>
    [JsonIgnore] public bool OpenFromStartWindow;

    public DashEventData() { }

    public DashEventData(DashEventModel model) : base(model) { }
}

public enum DashState
{
    /// <summary>The player may begin a session.</summary>
    Waiting = 0,
    Start = 1,
    Win = 2,
    Fail = 3,

    /// <summary>Until the next session.</summary>
    Countdown = 4,
    WaitingEnd = 5,
}
