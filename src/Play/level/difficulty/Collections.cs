/*
 * Decides at the start of each attempt, by a random draw and the state of the level, whether a
 * collectible piece may appear. If so, the base class passes on each change of the moves until
 * planned moves and remaining board value both lie within the model's limits. The piece is then
 * activated and following ends. Its controller reports back when the piece stops or is destroyed,
 * and destruction draws the cards, which stay here until they are claimed or another attempt
 * begins.
 */
using System.Globalization;
using analytics;
using core;
using engine;
using level.kinds;
using match3.control;
using match3.model;
using match3.rules;
using model.config;
using model.content;

namespace level.difficulty;

/// <summary>Sometimes adds a piece with a collectible card to the board.</summary>
public sealed class Collections : AttemptFollower
{
    /// <summary>
    /// One of these in a level is enough for CanBring to refuse it; TryActivateMk does not look at
    /// them.
    /// </summary>
    static readonly LevelData.Mechanics[] HidingMechanics = [LevelData.Mechanics.CLOUD, LevelData.Mechanics.TOWEL, LevelData.Mechanics.HIDDEN_FIELD];

    /// <summary>The name of the line that testers see during a level.</summary>
    public const string Figure = "Collectibles active";

    static readonly CustomDebug.Logger Logger = CustomDebug.RegisterLogger("game_field_configuration_logger");

    /// <summary>Raised when the piece has come to rest.</summary>
    public event Action? MkShown;

    /// <summary>Whether the piece has come to rest in this attempt.</summary>
    public bool ShowCollectiblesOnMatch3 { get; private set; }

    /// <summary>Whether the piece is still on the board.</summary>
    public bool MkOnField { get; private set; }

    /// <summary>The cards that the player has found, and receives when they win the level.</summary>
    public IReward? ReachedReward { get; private set; }

    /// <summary>
    /// A grade of 0 or less in the model counts as 1.
    /// </summary>
    public static int MKStartGrade => Math.Max(Model.MkGrade, 1);

    static CollectiblesModel Model => SystemModel.CollectiblesModel;

    /// <summary>Called when the album has received the cards.</summary>
    public void Match3RewardClaimed() => (ReachedReward, MkOnField) = (null, false);

    /// <summary>Adds the piece to the open board, whatever is left to do there. For testers.</summary>
    public bool TryActivateMk() => GameFieldConfigurationController.LogicController is { } game && ActivateMk(game);

    /// <summary>
    /// Clears the last attempt's results even if this one gets no piece. A win does not come
    /// through here, because the base class stops at 0 attempts, so the drawn cards outlast it.
    /// </summary>
    protected override bool BeginAttempt(LevelData level)
    {
        (ShowCollectiblesOnMatch3, MkOnField, ReachedReward) = (false, false, null);
        // Kept in a variable because another call would draw again, and the log, the figure and
        // the result could then disagree.
        bool isActive = CanBring(level);
        var culture = CultureInfo.InvariantCulture;
        Logger.LogInfo(
            $"GameFieldConfigurationController MK activation check on level {level.levelName}, completed {SystemController.User.MaxCompletedMatch3Level}:"
            + string.Create(culture, $" model active {Model.IsActive}, chance {Model.MkActivationChance:F2}, min level {Model.MinMkLevel},")
            + string.Create(culture, $" damage {Model.MinMkDamage:F2}-{Model.MaxMkDamage:F2}\r\nActivate? {isActive}"));
        InGameStats.AddAdditionalInfo(Figure, isActive ? "true" : "false");
        return isActive;
    }

    /// <summary>Adds the piece while enough goals and moves are left.</summary>
    protected override void ChangeMoves(LevelData level, int movesLeft)
    {
        // Returning here or below keeps following, so the next change of the moves tries again.
        if (GameFieldConfigurationController.LogicController is not { } game) return;
        int planned = GetPlannedMovesLeft(level, game);
        float value = game.FieldValueFractionLeft();
        Logger.LogInfo(string.Create(CultureInfo.InvariantCulture, $"GameFieldConfigurationController MK MovesCountChanged {planned}, damage {value:F2}"));
        // A maximum below 1 means no upper limit. With limits 5 and 10, 12 planned moves are too
        // early, 10 fit and 4 are too late.
        bool isInTime = planned >= Model.MinMkMovesCount && (Model.MaxMkMovesCount < 1 || planned <= Model.MaxMkMovesCount);
        if (!isInTime || value < Model.MinMkDamage || value > Model.MaxMkDamage) return;
        ActivateMk(game);
    }

    /// <summary>
    /// The test switch replaces only the draw; the other conditions still apply. With a chance of
    /// 0.25, a draw of 0.2 passes and 0.3 fails.
    /// </summary>
    static bool CanBring(LevelData level) =>
        (TestSwitches.Current.MaxChanceToShow || Chance.Play.NextSingle() <= Model.MkActivationChance) && Model.IsActive
            && SystemController.User.MaxCompletedMatch3Level >= Model.MinMkLevel
            && LevelKind.Current.HasEvents && level is { tutorial: null, isBonus: false } && !HidingMechanics.Any(level.HasMechanic)
            && SystemController.User.collectiblesData.IsAlbumOpen && Features.Find<IBringCards>() is { HasAllCards: true };

    bool ActivateMk(GameFieldLogicController game)
    {
        // Comes before the check, so that an attempt stops following even if the controller
        // already has a piece.
        StopFollowing();
        if (game.MkController.MkStatus != GameFieldMkController.Status.None) return false;
        game.MkController.Activate();
        game.MkController.ActivationResult += FollowPiece;
        return true;
    }

    /// <summary>
    /// Can run twice for a piece: once when it stops, and again when it is destroyed.
    /// </summary>
    void FollowPiece(int cell, bool isDestroyed)
    {
        Logger.LogInfo($"MK chip {(isDestroyed ? "destroyed" : "stoped")} at index {cell}");
        MkOnField = !isDestroyed;
        Report(isDestroyed ? "collect" : "activate");
        if (isDestroyed)
        {
            ReachedReward = Draw();
            return;
        }
        ShowCollectiblesOnMatch3 = true;
        MkShown.Tell();
    }

    /// <summary>
    /// One number decides between all outcomes, so the chance of two cards includes that of the X
    /// card. With 0.1 and 0.4, a draw of 0.05 gives the X card, 0.3 two cards and 0.7 one.
    /// </summary>
    static IReward Draw()
    {
        float luck = Chance.Play.NextSingle();
        return luck <= Model.MkXCardChance
            ? new CollectibleXCardRewardItem { type = RewardType.collectible_x_card }
            : new CollectibleRewardItem { type = RewardType.collectible, value = luck <= Model.MkTwoCardsChance ? 2 : 1 };
    }

    /// <summary>
    /// Counts from the plan, not from the moves that ChangeMoves receives: 25 planned and 10 spent
    /// give 15.
    /// </summary>
    static int GetPlannedMovesLeft(LevelData level, GameFieldLogicController game) => level.GetPlannedMoves() - game.LogicCore.MovesSpent;

    static void Report(string action)
    {
        if (GameFieldConfigurationController.LogicController is not { } game || SystemController.User.LevelData is not { } level) return;
        // Fractions are sent as whole percentages, cut off rather than rounded: 0.756 becomes 75.
        StatisticController.SendActionsEvent("collection_match_3", action, GetPlannedMovesLeft(level, game), (int)(game.FieldValueFractionLeft() * 100),
            Model.MinMkMovesCount, 0, (int)(Model.MinMkDamage * 100), (int)(Model.MaxMkDamage * 100), (int)(Model.MkActivationChance * 100), level.levelKey);
    }
}
