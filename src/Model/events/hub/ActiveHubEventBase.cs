using model.config;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The player's record of a hub event.</summary>
public interface IActiveHubEvent : IActiveEvent
{
    /// <summary>Null while the configuration has not been found.</summary>
    BaseHubEventModel? GetProto();

    T? GetProto<T>() where T : BaseHubEventModel;

    /// <summary>Null after the last one.</summary>
    HubEventStage? GetStage();

    T? GetStage<T>() where T : HubEventStage;
    int GetStageIndex();
    int GetUnlockedStageIndex();

    /// <summary>The player may play that stage, or has played it.</summary>
    bool IsUnlocked(string stageId);

    bool IsNew();
    void SetIsNew(bool isNew);
    long GetLastActivity();
}

public abstract class ActiveHubEventBase<TModel, TStage> : ActiveEventBase, IActiveHubEvent, IContainsEventIdRewardItem
    where TModel : BaseHubEventModel where TStage : HubEventStage
{
    /// <summary>Tells which record this is.</summary>
    public HubEventType eventType;

    public int stageIndex;

    /// <summary>The last one that the player may play; -1 for none.</summary>
    public int unlockedStageIndex = -1;

    /// <summary>The player has not entered the stage yet.</summary>
    public bool isNew = true;

    /// <summary>When the player last looked at the event in the hub.</summary>
    public long lastActivity;

    /// <summary>Attempts at the current level of the event.</summary>
    public int levelAttempts;

    /// <summary>What won levels have brought, and is not spent.</summary>
    public int itemCount;

    /// <summary>Counted from 1; 0 for none.</summary>
    public int lastReceivedRewardStep;

    [JsonIgnore] public TModel? Proto;

    protected ActiveHubEventBase() { }

    protected ActiveHubEventBase(TModel model)
    {
        Proto = model;
        id = model.Id;
        eventType = model.Type;
    }

    /// <summary>Null after the last one.</summary>
    [JsonIgnore] public TStage? Stage => Proto?.GetStage<TStage>(stageIndex);

    public override void Init(IGameRoot game)
    {
        if (isInit) return;
        isInit = true;
        Begin();
    }

    public override bool Update() => (Proto = systemModel.HubEventsModel.GetProto<TModel>(id)) != null;

    /// <summary>Goes on to the next stage, which waits until it is unlocked.</summary>
    public override void Reset()
    {
        isPaused = true;
        isNew = true;
        stageIndex++;
        levelAttempts = 0;
        lastReceivedRewardStep = 0;
        Begin();
    }

    public override bool IsSwitchedOn() => Proto is { IsAvailable: true };

    /// <summary>Unlocks a stage, and those before it.</summary>
    /// <param name="packId">The stage's id.</param>
    public void Process(string packId) =>
        unlockedStageIndex = Math.Max(unlockedStageIndex, Proto?.Stages.FindIndex(stage => stage.Id == packId) ?? -1);

    public void UpdateLastActivityTime() => lastActivity = Stage?.Conditions?.GetCurrentTime() ?? systemModel.LocalTime;

    public BaseHubEventModel? GetProto() => Proto;
    public T? GetProto<T>() where T : BaseHubEventModel => Proto as T;
    public HubEventStage? GetStage() => Stage;
    public T? GetStage<T>() where T : HubEventStage => Stage as T;
    public int GetStageIndex() => stageIndex;
    public int GetUnlockedStageIndex() => unlockedStageIndex;
    public bool IsUnlocked(string stageId) => Proto?.Stages.FindIndex(stage => stage.Id == stageId) is >= 0 and var index && index <= unlockedStageIndex;
    public bool IsNew() => isNew;
    public void SetIsNew(bool isNew) => this.isNew = isNew;
    public long GetLastActivity() => lastActivity;
}
