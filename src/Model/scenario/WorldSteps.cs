using MessagePack;

namespace model.scenario;

/// <summary>A building rises, or takes on another look.</summary>
[MessagePackObject]
public sealed class BuildingUpgradeScenarioStep : ScenarioStepModel
{
    [Key(4)] public string buildingId = "";

    /// <summary>Which look; without one the player is asked, and the scenario waits.</summary>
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

/// <summary>A part of the world opens, or closes again.</summary>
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
