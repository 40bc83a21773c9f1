/*
 * Supplies the windows, texts, priorities and statistic names with which the base class runs this
 * clan event. Its own part is tied to the level data: before a scene shows, it writes there how
 * stars are attached to pieces, and later it reads the collected number from the same place. It
 * has no fields of its own to keep in step with the level.
 */
using level.prelose;
using match3.model;
using model.config;
using model.events.server;
using popups;
using views.kit.characters;

namespace events.clanevents;

/// <summary>The clan fills a jar with wishing stars, which are attached to pieces on the board during the event.</summary>
[Runs(ServerEventType.ClanCascade)]
public sealed class ClanCascadeController(ClanCascadeModel proto) : IntraClanController<ClanCascadeData, ClanCascadeModel>(proto)
{
    const LevelData.AdditionalGoalType GoalType = LevelData.AdditionalGoalType.TagCollect;

    public override PreloseProgress PreloseProgress => PreloseProgress.ClanCascade;
    public override Window MainWindow => Window.ClanCascadeWindow;
    public override Window PreviewWindow => Window.ClanCascadePreviewWindow;
    public override Window HelpWindow => Window.ClanCascadeHelpWindow;
    public override string TitleTerm => "clan_cascading_title";

    protected override string StatisticName => "clans_treasure";
    protected override string StatisticGoal => nameof(LevelData.AdditionalGoalType.TagCollect);
    protected override Priority FinishPriority => Priority.ClanKaskadianFinish;
    protected override Priority PreviewPriority => Priority.ClanKaskadianPreview;
    protected override Priority ShowWindowAgainPriority => Priority.ClanKaskadianShowWindowAgain;
    protected override string PreloseOpLocalizationKey => "Match3LevelQuitConfirmWindow_LostRewards_op_likes";
    protected override string PreloseWpLocalizationKey => "Match3LevelQuitConfirmWindow_LostRewards_wp_likes";
    protected override string MultiplyIcon => "ClanCascadeMultiplyIcon";

    /// <summary>
    /// Reads the count from the current level, and gives 0 when no level is loaded.
    /// </summary>
    public override int GetReachedRewardCount() => SystemController.User.LevelData?.AdditionalGoalCount(GoalType) ?? 0;

    protected override ClanCascadeData NewDataCreator(ClanCascadeModel model) => new(model);
    protected override string GetPreloseSprite(int levelDifficulty) => "clan_cascade_prelose_icon";
    protected override RewardCharacterAsset GetRewardCharacterAsset(int place) => SkeletonCharAssetsData.ClanCascadeRewardCharacter;

    /// <summary>Must run before the board is created, which uses the result.</summary>
    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        if (SystemController.User.LevelData is not { } level) return;
        // The settings are written for every scene, not only when stars are wanted. Otherwise a
        // level would keep its stars after the event stopped counting, for example once the player
        // has left the clan. Bonus levels get the default too.
        level.tagSettings = scene == Scene.Match3 && IsCounting && !level.isBonus ? (Proto.TagStartNumber, Proto.TagMaxNumber, Proto.TagProbability) : default;
    }
}
