using MessagePack;

namespace model.scenario;

/// <summary>A building appears or changes its look.</summary>
[MessagePackObject]
public sealed class BuildingUpgradeScenarioStep : ScenarioStepModel
{
    [Key(4)] public string buildingId = "";

    /// <summary>The look; if empty, the player is asked and the scenario waits.</summary>
    [Key(5)] public string upgradeId = "";
}

[MessagePackObject]
public sealed class BuildingVisualScenarioStep : ScenarioStepModel
{
    [Key(4)] public string buildingId = "";
    [Key(5)] public string upgradeId = "";
    [Key(6)] public int visualId;
}

[MessagePackObject]
public sealed class BuildingAnimationScenarioStep : ScenarioStepModel
{
    [Key(4)] public string buildingId = "";
    [Key(5)] public string animationId = "";
}

/// <summary>Opens or closes a part of the town.</summary>
[MessagePackObject]
public sealed class UnlockZone : ScenarioStepModel
{
    [Key(4)] public string id = "";
    [Key(5)] public bool isLock;
}

[MessagePackObject]
public sealed class DownloadExpansionPack : ScenarioStepModel
{
    [Key(4)] public string id = "";
}
