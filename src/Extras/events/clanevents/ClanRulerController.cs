/*
 * Adapts the shared logic of IntraClanController to one event, started for the server's ClanRuler
 * type. It holds no state of its own: the overrides supply the windows, texts, priorities,
 * pictures and data object that the base class asks for.
 */
using level.prelose;
using model.config;
using model.events.server;
using popups;
using views.kit.characters;

namespace events.clanevents;

/// <summary>The clan sails from port to port. Every level that a member wins is a mile.</summary>
[Runs(ServerEventType.ClanRuler)]
public sealed class ClanRulerController(ClanRulerModel proto) : IntraClanController<ClanRulerData, ClanRulerModel>(proto)
{
    public override PreloseProgress PreloseProgress => PreloseProgress.ClanRuler;
    /// <summary>
    /// The windows are fixed, unlike those of InterClanController, which change when the clan
    /// cannot take part.
    /// </summary>
    public override Window MainWindow => Window.ClanRulerWindow;
    public override Window PreviewWindow => Window.ClanRulerPreviewWindow;
    public override Window HelpWindow => Window.ClanRulerHelpWindow;
    public override string TitleTerm => "clan_ruler_title";

    protected override string StatisticName => "clans_ruler";
    protected override string StatisticGoal => "ClanRuler LevelComplete";
    protected override Priority FinishPriority => Priority.ClanRulerFinish;
    protected override Priority PreviewPriority => Priority.ClanRulerPreview;
    protected override Priority ShowWindowAgainPriority => Priority.ClanRulerShowWindowAgain;
    protected override string PreloseOpLocalizationKey => "Match3LevelQuitConfirmWindow_LostRewards_op_rudders";
    protected override string PreloseWpLocalizationKey => "Match3LevelQuitConfirmWindow_LostRewards_wp_rudders";
    protected override string MultiplyIcon => "ClanRulerMultiplyIcon";

    /// <summary>
    /// The same for every level, whatever its difficulty.
    /// </summary>
    public override int GetReachedRewardCount() => 1;

    /// <summary>The picture shows the number of miles for the level.</summary>
    public override PrelosePointData GetPreloseRegularPointData(int levelDifficulty) =>
        base.GetPreloseRegularPointData(levelDifficulty) with { HideCountText = true };

    /// <summary>
    /// Gives the base class a fresh data object built from the server's model.
    /// </summary>
    protected override ClanRulerData NewDataCreator(ClanRulerModel model) => new(model);
    /// <summary>
    /// Difficulties count from 0 and pictures from 1, so difficulty 0 uses
    /// clan_ruler_prelose_icon_1.
    /// </summary>
    protected override string GetPreloseSprite(int levelDifficulty) => $"clan_ruler_prelose_icon_{levelDifficulty + 1}";
    /// <summary>
    /// The place is ignored, so all winners see the same character.
    /// </summary>
    protected override RewardCharacterAsset GetRewardCharacterAsset(int place) => SkeletonCharAssetsData.VozezaClanRulerRewardCharacterAsset;
}
