using System.Globalization;
using core;
using engine;
using level.kinds;

namespace level;

/// <summary>Knows by how much event points are multiplied in the next level, and whether the player has seen the explanation.</summary>
/// <param name="levelDifficult">0 for an ordinary level, 1 for a hard and 2 for a very hard one.</param>
public sealed class HardLevelStickerController(int levelDifficult) : BaseController
{
    /// <summary>How many times the bubble opens by itself, for each reason.</summary>
    const int AutoShowLimit = 3;

    /// <summary>
    /// The events whose points are multiplied, except for those that are paused or that the level does not count for. The sticker shows the first: a
    /// competition if there is one, and the Stamp Book, which is always there, only if there is no other event.
    /// </summary>
    public IReadOnlyList<MultiplyRewardItem> Items { get; } =
        [
            .. Features.All<IHaveMultiplyRewards>().OrderBy(GetPlace)
                .Where(static multiplied => multiplied is not IEventController running || (LevelKind.Current.HasEvents && !running.OnPause()))
                .Select(static multiplied => multiplied.GetMultiplyRewardItem()).OfType<MultiplyRewardItem>(),
        ];

    /// <summary>The temporary multiplier, or 1.</summary>
    public int Multiplier { get; } = Features.Get<RewardsMultiplierController>() is var running && running.HaveLimited()
        ? running.GetOnlyMultiplier()
        : 1;

    /// <summary>Product of the difficulty and the temporary multiplier.</summary>
    public int Factor => (levelDifficult + 1) * Multiplier;

    public string GetBubbleLocale() => LocalizationManager.GetTranslation((levelDifficult, Multiplier > 1) switch
    {
        (0, _) => "StartMatch3LevelWindow_x2_lvl_help_easy",
        (1, false) => "StartMatch3LevelWindow_lvl_help_hard",
        (1, true) => "StartMatch3LevelWindow_x2_lvl_help_hard",
        (_, false) => "StartMatch3LevelWindow_lvl_help_very_hard",
        _ => "StartMatch3LevelWindow_x2_lvl_help_very_hard",
    });

    /// <summary>Returns whether to open the bubble automatically, and counts it once per level for every reason.</summary>
    public bool AutoShowTooltip()
    {
        if (Items.Count == 0) return false;
        bool isNew = Multiplier > 1 && IsNew("Easy");
        isNew |= levelDifficult > 0 && IsNew(levelDifficult == 1 ? "Hard" : "SuperHard");
        return isNew;
    }

    static int GetPlace(IHaveMultiplyRewards multiplied) => multiplied switch
    {
        { IsCompetition: true } => 0,
        IEventController => 1,
        _ => 2,
    };

    static bool IsNew(string reason)
    {
        var preferences = Engine.Current.Preferences;
        string count = $"{reason}LevelStickerCountKey",
            level = string.Create(CultureInfo.InvariantCulture, $"{reason}LevelStickerKey_{SystemController.User.gameData!.MaxCompletedMatch3Level}");
        if (preferences.GetInt(count) >= AutoShowLimit || preferences.Has(level)) return false;
        preferences.Set(level, 0);
        preferences.Set(count, preferences.GetInt(count) + 1);
        preferences.Save();
        return true;
    }
}
