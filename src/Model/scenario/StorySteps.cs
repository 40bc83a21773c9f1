using MessagePack;

namespace model.scenario;

/// <summary>The scenario waits until the dialogue is over.</summary>
[MessagePackObject]
public sealed class DialogScenarioStep : ScenarioStepModel
{
    [Key(4)] public string dialogId = "";

    /// <summary>Whether the characters in the town act out their phrases.</summary>
    [Key(5)] public bool ControlCharactersAnimations = true;
}

/// <summary>The scenario waits until the reward has been seen.</summary>
[MessagePackObject]
public sealed class RewardScenarioStep : ScenarioStepModel
{
    [Key(4)] public string rewardId = "";
}

/// <summary>Waits for a tutorial.</summary>
[MessagePackObject]
public sealed class TutorialScenarioStep : ScenarioStepModel
{
    [Key(4)] public string tutorialId = "";
    [Key(5)] public bool checkCondition;
}

[MessagePackObject]
public sealed class StartCartoon : ScenarioStepModel;

[MessagePackObject]
public sealed class MusicStep : ScenarioStepModel
{
    [Key(4)] public bool on;
}
