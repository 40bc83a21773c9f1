/*
 * Answers the game's questions about the daily level with fixed values, and hands each outcome to
 * DailyLevelsController. It keeps no state: IsCurrent depends on the prefix of the series that the
 * player's progress is set to. Win moves on to the series' next level, GiveUp ends the day as a
 * skip, and StepAside only puts the level off.
 */
using core;
using level.kinds;
using model.config;

namespace daily.levels;

/// <summary>The level of the day, which can only be played once.</summary>
public sealed class DailyLevel : LevelKind
{
    public override bool IsFree => true;
    public override bool HasEvents => false;
    public override bool HasNumber => false;
    public override bool CanRetry => false;
    public override string Title => LocalizationManager.GetTranslation("DailyLevel_Title");
    public override string QuitText => LocalizationManager.GetTranslation("DailyLevel_Quit");
    public override Window StartWindow => Window.DailyLevelStartMatch3Window;

    public override Window HelpWindow => Window.DailyLevelsHelpWindow;

    public override bool HasPresent => true;

    public override void ReportTap() => DailyLevelsController.SendStatistic("daily_level", "click");
    public override void ReportStart(string action, string subject = "") =>
        DailyLevelsController.SendStatistic("daily_level_prestart", action, text: subject);
    /// <summary>
    /// LevelData must still hold the won level here, because its coffee goal is read for the
    /// statistic.
    /// </summary>
    public override void Win() => Features.Get<DailyLevelsController>().Win(SystemController.User.LevelData!);
    public override void GiveUp() => Features.Get<DailyLevelsController>().CompleteCurrent(skip: true);
    /// <summary>
    /// Unlike GiveUp, this leaves the last played day unchanged, so the level can be offered again
    /// today.
    /// </summary>
    public override void StepAside() => Features.Get<DailyLevelsController>().Postpone();

    protected override bool IsCurrent() => DailyLevelsController.IsNext();
}
