using MessagePack;
using model.content;
using Newtonsoft.Json;

namespace model.events.server;

/// <summary>The tournament of pineapples: longer streaks bring more of them per level.</summary>
[MessagePackObject]
public sealed class Tournament2EventModel : TournamentEventModelBase
{
    /// <summary>Pineapples per level after a streak of none, one, two and so on.</summary>
    [Key(30)] public List<int> multiplicators = [];

    [Key(31)] public BubbleNotification? reachMaxMultiplicatorBubble;
    [Key(32)] public BubbleNotification? loseMaxMultiplicatorBubble;

    /// <summary>Prefixes of series whose levels do not count.</summary>
    [Key(33)] public List<string> IgnoreLevels = [];

    /// <summary>Returns the factor for a streak. Longer streaks use the last one.</summary>
    public int GetMultiplicator(int index) => multiplicators.Count == 0 ? 1 : multiplicators[Math.Clamp(index, 0, multiplicators.Count - 1)];
}

public sealed class Tournament2EventData : TournamentEventDataBase<Tournament2EventModel>
{
    /// <summary>The current streak, limited to the longest one that makes a difference.</summary>
    public int consecutiveCompletedLevels;

    /// <summary>Whether the player has read the explanation and has not scored since.</summary>
    public bool isPreviewState;

    /// <summary>The streak last shown on the icon and in the window.</summary>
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
