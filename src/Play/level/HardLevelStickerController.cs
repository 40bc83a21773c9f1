using System.Globalization;
using core;
using engine;

namespace level;

/// <summary>How much the next level counts for the events, and whether the player has been told.</summary>
/// <param name="levelDifficult">0 for an ordinary level, 1 for a hard and 2 for a very hard one.</param>
public sealed class HardLevelStickerController(int levelDifficult) : BaseController
{
    /// <summary>The bubble opens so often by itself, for each reason.</summary>
    const int AutoShowLimit = 3;

    /// <summary>What the level counts more for: an event on pause has nothing of it.</summary>
    public IReadOnlyList<MultiplyRewardItem> Items { get; } =
        [
            .. Features.All<IHaveMultiplyRewards>().Where(static multiplied => (multiplied as IEventController)?.OnPause() != true)
                .Select(static multiplied => multiplied.GetMultiplyRewardItem()).OfType<MultiplyRewardItem>(),
        ];

    /// <summary>Of a limited time; 1 when none runs.</summary>
    public int Multiplier { get; } = Features.Get<RewardsMultiplierController>() is var running && running.HaveLimited()
        ? running.GetOnlyMultiplier()
        : 1;

    /// <summary>Hard levels count for more, and all do while a multiplier runs.</summary>
    public int Factor => (levelDifficult + 1) * Multiplier;

    public string GetBubbleLocale() => LocalizationManager.GetTranslation((levelDifficult, Multiplier > 1) switch
    {
        (0, _) => "StartMatch3LevelWindow_x2_lvl_help_easy",
        (1, false) => "StartMatch3LevelWindow_lvl_help_hard",
        (1, true) => "StartMatch3LevelWindow_x2_lvl_help_hard",
        (_, false) => "StartMatch3LevelWindow_lvl_help_very_hard",
        _ => "StartMatch3LevelWindow_x2_lvl_help_very_hard",
    });

    /// <summary>Whether the bubble is to open by itself. Each level counts once, for every reason there is.</summary>
    public bool AutoShowTooltip()
    {
        if (Items.Count == 0) return false;
        bool isNew = Multiplier > 1 && IsNew("Easy");
        isNew |= levelDifficult > 0 && IsNew(levelDifficult == 1 ? "Hard" : "SuperHard");
        return isNew;
    }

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
