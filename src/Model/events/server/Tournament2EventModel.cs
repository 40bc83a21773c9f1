using MessagePack;
using model.content;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The tournament of pineapples: the more levels are won in a row, the more of them each brings.</summary>
[MessagePackObject]
public sealed class Tournament2EventModel : TournamentEventModelBase
{
    /// <summary>What a level brings after none, one, two... won in a row.</summary>
    [Key(30)] public List<int> multiplicators = [];

    [Key(31)] public BubbleNotification? reachMaxMultiplicatorBubble;
    [Key(32)] public BubbleNotification? loseMaxMultiplicatorBubble;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(33)] public List<string> IgnoreLevels = [];

    /// <summary>Longer rows stay at the last one.</summary>
    public int GetMultiplicator(int index) => multiplicators.Count == 0 ? 1 : multiplicators[Math.Clamp(index, 0, multiplicators.Count - 1)];
}

public sealed class Tournament2EventData : TournamentEventDataBase<Tournament2EventModel>
{
    /// <summary>Levels won in a row, up to the last that makes a difference.</summary>
    public int consecutiveCompletedLevels;

    /// <summary>The player has read what the event is about, and has not scored since.</summary>
    public bool isPreviewState;

    /// <summary>The row that the icon and the window showed last.</summary>
    [JsonIgnore] public int consecutiveCompletedLevelsLastVisualIcon;
    [JsonIgnore] public int consecutiveCompletedLevelsLastVisualWindow;

    public Tournament2EventData() { }

    public Tournament2EventData(Tournament2EventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        consecutiveCompletedLevels = consecutiveCompletedLevelsLastVisualIcon = consecutiveCompletedLevelsLastVisualWindow = 0;
        isPreviewState = false;
    }
}
