using model.config;
using model.content;
using model.user;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The player's record of a hub event.</summary>
public interface IActiveHubEvent : IActiveEvent
{
    /// <summary>Returns null until the configuration has been found.</summary>
    BaseHubEventModel? GetProto();

    T? GetProto<T>() where T : BaseHubEventModel;

    /// <summary>Returns the current stage; null after the last one.</summary>
    HubEventStage? GetStage();

    T? GetStage<T>() where T : HubEventStage;
    int GetStageIndex();
    int GetUnlockedStageIndex();

    /// <summary>Whether the player may play the stage, or has already played it.</summary>
    bool IsUnlocked(string stageId);

    bool IsNew();
    void SetIsNew(bool isNew);
    long GetLastActivity();
}

public abstract class ActiveHubEventBase<TModel, TStage> : ActiveEventBase, IActiveHubEvent, IContainsEventIdRewardItem
    where TModel : BaseHubEventModel where TStage : HubEventStage
{
    /// <summary>The kind of event, which determines the type of this record.</summary>
    public HubEventType eventType;

    public int stageIndex;

    /// <summary>Index of the last unlocked stage; -1 for none.</summary>
    public int unlockedStageIndex = -1;

    /// <summary>Whether the player has not yet entered the stage.</summary>
    [Passing] public bool isNew = true;

    /// <summary>When the player last viewed the event in the hub.</summary>
    [Passing] public long lastActivity;

    /// <summary>Attempts at the current level of the event.</summary>
    [Passing] public int levelAttempts;

    /// <summary>Items from won levels that have not been spent.</summary>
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

    /// <summary>Moves on to the next stage, which must still be unlocked.</summary>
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

    /// <summary>Unlocks a stage and all previous ones.</summary>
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
