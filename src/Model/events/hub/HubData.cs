using model.config;
using model.content;

namespace model.events.hub;

/// <summary>The data for an event's card in the hub.</summary>
public sealed class HubData
{
    /// <summary>The event's id.</summary>
    public string Id = "";

    /// <summary>The id of the current episode; empty after the last one.</summary>
    public string StageId = "";

    public HubEventType EventType;
    public HubStatus Status;
    public HubColor Color;
    public string Title = "";

    /// <summary>The state of the episode in words.</summary>
    public string Description = "";

    /// <summary>The name of the picture.</summary>
    public string Image = "";

    /// <summary>The rewards during the episode.</summary>
    public List<StageStepData> StageSteps = [];

    public List<EventStageData> EventStages = [];

    /// <summary>Progress of the episode in percent.</summary>
    public float Progress;

    /// <summary>When the player last viewed the card. Cards are sorted by this, latest first.</summary>
    public long LastActivity;

    /// <summary>Index of the episode.</summary>
    public int Stage;

    /// <summary>The content groups of the episode.</summary>
    public List<ResourceGroup> PacksId = [];

    public int KeysNeeded;
    public int KeysAvailable;

    /// <summary>The pack that unlocks the episode; null if it must be earned.</summary>
    public BankGoods? BankGoods;

    /// <summary>Opens the event's place.</summary>
    public required Action PlayAction;

    /// <summary>Called when the player views the card.</summary>
    public required Action LastActivityAction;

    /// <summary>Pays the keys. Returns false if there are not enough.</summary>
    public required Func<bool> UnlockAction;
}

/// <summary>What the player can currently do with an event.</summary>
public enum HubStatus
{
    NotEnoughKeys = 0,
    CanBeUnlocked = 1,

    /// <summary>Unlocked, but not yet entered.</summary>
    New = 2,

    Active = 3,
    AllStagesCompleted = 4,
    NeedToDownloadPacks = 5,
}

/// <summary>A reward during an episode.</summary>
/// <param name="Step">Index of the step.</param>
public sealed record StageStepData(int Step, bool IsRewardReceived, RewardModel RewardModel);

/// <summary>An episode in the list of a card.</summary>
/// <param name="Image">Name of its picture; empty while it is secret.</param>
/// <param name="Progress">In percent.</param>
public sealed record EventStageData(string Name, string Image, string Description, HubStageStatus Status, float Progress);

public enum HubStageStatus
{
    Active = 0,

    /// <summary>The next episode, which can be unlocked.</summary>
    Next = 1,

    Completed = 2,
    Locked = 3,
}
