/*
 * Defines what all scenario steps share and how a mixed list of them gets its concrete types back.
 * There are two separate routes: MessagePack goes by the Union numbers, JSON by the type field,
 * which ScenarioStepsConverter maps to a class. A new step that both formats can hold therefore
 * needs a Union entry, a member of ScenarioItemStepType and a case in FindType.
 */
using MessagePack;
using model.config;

namespace model.scenario;

[Union(0, typeof(RewardScenarioStep))]
[Union(1, typeof(MoveCameraScenarioStep))]
[Union(2, typeof(ZoomCameraStep))]
[Union(3, typeof(CinemaStep))]
[Union(4, typeof(BlackStep))]
[Union(5, typeof(CreatePersonageScenarioStep))]
[Union(6, typeof(HeadRotateScenarioStep))]
[Union(7, typeof(MovePersonageScenarioStep))]
[Union(8, typeof(MovePersonageThrowPathScenarioStep))]
[Union(9, typeof(HidePersonageScenarioStep))]
[Union(10, typeof(PersonageAnimationScenarioStep))]
[Union(11, typeof(PersonageSpeechScenarioStep))]
[Union(12, typeof(DialogScenarioStep))]
[Union(13, typeof(BuildingUpgradeScenarioStep))]
[Union(14, typeof(BuildingVisualScenarioStep))]
[Union(15, typeof(BuildingAnimationScenarioStep))]
[Union(16, typeof(WeatherScenarioStep))]
[Union(17, typeof(LightScenarioStep))]
[Union(18, typeof(PersonageRotateScenarioStep))]
[Union(19, typeof(FreeMovePersonageScenarioStep))]
[Union(20, typeof(TutorialScenarioStep))]
[Union(21, typeof(UnlockZone))]
[Union(22, typeof(StartCartoon))]
[Union(23, typeof(DownloadExpansionPack))]
[Union(24, typeof(MusicStep))]
[Union(25, typeof(ImageStep))]
public abstract class ScenarioStepModel
{
    /// <summary>Seconds from the beginning of the scenario.</summary>
    [Key(0)] public float delay;

    /// <summary>Duration in seconds. The scenario waits for its last step.</summary>
    [Key(1)] public float duration;

    /// <summary>The same as the record's kind; identifies it in JSON.</summary>
    [Key(2)] public ScenarioItemStepType type;

    /// <summary>
    /// Takes key 3, and derived steps continue at 4. Another shared field cannot simply take the
    /// next number, because MessagePack rejects a key that occurs twice in one type.
    /// </summary>
    [Key(3)] public int queltLineIndex;
}

/// <summary>
/// These numbers are not the Union numbers: moveCamera is 2 here, but its class has Union number 1.
/// By default MessagePack writes an enum as its number, so renumbering a member changes the meaning
/// of stored steps. No member is 0, so a step whose type was never set has no valid kind.
/// </summary>
public enum ScenarioItemStepType : short
{
    reward = 1,
    moveCamera = 2,
    zoomCamera = 3,
    cinema = 4,
    black = 5,
    createPersonage = 6,
    /// <summary>
    /// Stands for MovePersonageThrowPathScenarioStep, which has Union number 8; Union number 7
    /// belongs to MovePersonageScenarioStep.
    /// </summary>
    movePersonagePath = 7,
    hidePersonage = 8,
    animatePersonage = 9,
    speechPersonage = 10,
    dialog = 11,
    buildingUpgrade = 12,
    buildingAnimation = 13,
    weather = 14,
    light = 15,
    rotatePersonage = 16,
    freeMovePersonage = 17,
    tutorial = 18,
    image = 19,
    unlockZone = 21,
    downloadExpansionPack = 22,
    headRotate = 23,
    cartoon = 24,
    music = 25,
}

/// <summary>Reads each step as the type of its kind.</summary>
public sealed class ScenarioStepsConverter() : KindListConverter<ScenarioStepModel, ScenarioItemStepType>(nameof(ScenarioStepModel.type))
{
    /// <summary>
    /// Gives null for a number without a case, such as 0 or 20, so that the base converter learns
    /// that no class fits.
    /// </summary>
    protected override Type? FindType(ScenarioItemStepType kind) => kind switch
    {
        ScenarioItemStepType.reward => typeof(RewardScenarioStep),
        ScenarioItemStepType.moveCamera => typeof(MoveCameraScenarioStep),
        ScenarioItemStepType.zoomCamera => typeof(ZoomCameraStep),
        ScenarioItemStepType.cinema => typeof(CinemaStep),
        ScenarioItemStepType.black => typeof(BlackStep),
        ScenarioItemStepType.createPersonage => typeof(CreatePersonageScenarioStep),
        ScenarioItemStepType.movePersonagePath => typeof(MovePersonageThrowPathScenarioStep),
        ScenarioItemStepType.hidePersonage => typeof(HidePersonageScenarioStep),
        ScenarioItemStepType.animatePersonage => typeof(PersonageAnimationScenarioStep),
        ScenarioItemStepType.speechPersonage => typeof(PersonageSpeechScenarioStep),
        ScenarioItemStepType.dialog => typeof(DialogScenarioStep),
        ScenarioItemStepType.buildingUpgrade => typeof(BuildingUpgradeScenarioStep),
        ScenarioItemStepType.buildingAnimation => typeof(BuildingAnimationScenarioStep),
        ScenarioItemStepType.weather => typeof(WeatherScenarioStep),
        ScenarioItemStepType.light => typeof(LightScenarioStep),
        ScenarioItemStepType.rotatePersonage => typeof(PersonageRotateScenarioStep),
        ScenarioItemStepType.freeMovePersonage => typeof(FreeMovePersonageScenarioStep),
        ScenarioItemStepType.tutorial => typeof(TutorialScenarioStep),
        ScenarioItemStepType.image => typeof(ImageStep),
        ScenarioItemStepType.unlockZone => typeof(UnlockZone),
        ScenarioItemStepType.downloadExpansionPack => typeof(DownloadExpansionPack),
        ScenarioItemStepType.headRotate => typeof(HeadRotateScenarioStep),
        ScenarioItemStepType.cartoon => typeof(StartCartoon),
        ScenarioItemStepType.music => typeof(MusicStep),
        _ => null,
    };
}
