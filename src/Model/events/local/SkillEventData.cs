using Newtonsoft.Json;

namespace model.events.local;

/// <summary>Where the player stands in the tower.</summary>
public sealed class SkillEventData : ActiveLocalEventBase<SkillEventModel>
{
    public int freeReviveCount;

    /// <summary>The floor, counted from 0.</summary>
    public int completedLevelCount;

    /// <summary>A level was being played when the game was last saved.</summary>
    public bool isLevelOpened;

    /// <summary>The floor at which the tower was last looked at; -1 for none.</summary>
    public int lastVisualPosition;

    /// <summary>The floors whose chests are open.</summary>
    public List<int> claimedLevelsRewards = [];

    /// <summary>The highest floor of this run.</summary>
    public int topReachedPos;

    /// <summary>The tower shows itself at the start, and at the first fall.</summary>
    public AutoshowState startAutoshown;
    public AutoshowState failAutoshown;

    /// <summary>The HUD has yet to show that the player has climbed, or fallen.</summary>
    [JsonIgnore] public bool NeedToShowIncreaseMT;
    [JsonIgnore] public bool NeedToShowDecreaseMT;

    /// <summary>The floor that the HUD showed last; -1 for none.</summary>
    [JsonIgnore] public int LastIconLevel = -1;

    public SkillEventData() { }

    public SkillEventData(SkillEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        GoToGround();
        claimedLevelsRewards = [];
        LastIconLevel = -1;
        startAutoshown = failAutoshown = AutoshowState.None;
    }

    protected override void Begin()
    {
        GoToGround();
        freeReviveCount = Proto?.FreeReviewCount ?? 0;
    }

    void GoToGround()
    {
        topReachedPos = completedLevelCount = 0;
        lastVisualPosition = -1;
        isLevelOpened = false;
    }
}

/// <summary>Of a window that opens by itself.</summary>
public enum AutoshowState
{
    None = 0,
    Requested = 1,
    Shown = 2,
}
