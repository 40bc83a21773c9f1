using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's position in the tower.</summary>
public sealed class SkillEventData : ActiveLocalEventBase<SkillEventModel>
{
    [Passing] public int freeReviveCount;

    /// <summary>
    /// The current floor, counted from 0. Passing, because a level that is being played counts as lost when the player starts the game on another
    /// computer. Wins also pay coins, so they are still found.
    /// </summary>
    [Passing] public int completedLevelCount;

    /// <summary>Whether a level was being played when the game was last saved.</summary>
    [Passing] public bool isLevelOpened;

    /// <summary>The floor when the tower was last viewed; -1 for never.</summary>
    [Passing] public int lastVisualPosition;

    /// <summary>Floors whose chests have been opened.</summary>
    public List<int> claimedLevelsRewards = [];

    /// <summary>The highest floor of this run.</summary>
    public int topReachedPos;

    /// <summary>Whether the tower has opened automatically at the start and at the first fall.</summary>
    [Passing] public AutoshowState startAutoshown;
    [Passing] public AutoshowState failAutoshown;

    /// <summary>Whether the HUD must still show that the player has climbed or fallen.</summary>
    [JsonIgnore] public bool NeedToShowIncreaseMT;
    [JsonIgnore] public bool NeedToShowDecreaseMT;

    /// <summary>The floor last shown on the HUD; -1 for none.</summary>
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

/// <summary>The state of a window that opens automatically.</summary>
public enum AutoshowState
{
    None = 0,
    Requested = 1,
    Shown = 2,
}
