using model.config;
using model.content;

namespace model.events.hub;

/// <summary>What the card of an event shows in the hub.</summary>
public sealed class HubData
{
    /// <summary>The id of the event that the card stands for.</summary>
    public string Id = "";

    /// <summary>Of the episode that is to be played; empty after the last one.</summary>
    public string StageId = "";

    public HubEventType EventType;
    public HubStatus Status;
    public HubColor Color;
    public string Title = "";

    /// <summary>Tells the player how things stand in the episode.</summary>
    public string Description = "";

    /// <summary>The name of the picture.</summary>
    public string Image = "";

    /// <summary>The rewards on the way through the episode.</summary>
    public List<StageStepData> StageSteps = [];

    public List<EventStageData> EventStages = [];

    /// <summary>Of the episode, in percent.</summary>
    public float Progress;

    /// <summary>When the player last looked at the card. The latest comes first.</summary>
    public long LastActivity;

    /// <summary>The place of the episode, from 0.</summary>
    public int Stage;

    /// <summary>Content that the episode needs.</summary>
    public List<ResourceGroup> PacksId = [];

    public int KeysNeeded;
    public int KeysAvailable;

    /// <summary>Unlocks the episode for money; null for one that has to be earned.</summary>
    public BankGoods? BankGoods;

    /// <summary>Leads to the place of the event.</summary>
    public required Action PlayAction;

    /// <summary>The player has turned to the card.</summary>
    public required Action LastActivityAction;

    /// <summary>Pays the keys; false when there are not enough.</summary>
    public required Func<bool> UnlockAction;
}

/// <summary>What the player can do with an event.</summary>
public enum HubStatus
{
    NotEnoughKeys = 0,
    CanBeUnlocked = 1,

    /// <summary>Unlocked, and not yet entered.</summary>
    New = 2,

    Active = 3,
    AllStagesCompleted = 4,
    NeedToDownloadPacks = 5,
}

/// <summary>A reward on the way through an episode.</summary>
/// <param name="Step">Its place among all steps, from 0.</param>
public sealed record StageStepData(int Step, bool IsRewardReceived, RewardModel RewardModel);

/// <summary>An episode in the list of a card.</summary>
/// <param name="Image">The name of its picture; empty while it is a secret.</param>
/// <param name="Progress">In percent.</param>
public sealed record EventStageData(string Name, string Image, string Description, HubStageStatus Status, float Progress);

public enum HubStageStatus
{
    Active = 0,

    /// <summary>The episode is the next one, and can be unlocked.</summary>
    Next = 1,

    Completed = 2,
    Locked = 3,
}
