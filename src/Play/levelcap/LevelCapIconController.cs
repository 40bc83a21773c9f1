using System.Globalization;
using core;
using engine.scene;
using engine.text;
using hud;
using rewards;
using views.texts;

namespace levelcap;

/// <summary>The cup with the player's place on the high road. New crowns fly into it.</summary>
public sealed class LevelCapIconController : EventIconPresenter, IRewardFlyTargetProvider
{
    [Bound] Label _place;
    [Bound] Node _cupIcon;

    public Node RewardFlyTarget => _cupIcon;

    static LevelCapController LevelCap => Features.Get<LevelCapController>();

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        ShowPlace();
        LevelCap.LeaderboardUpdated += ShowPlace;
        Update();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        LevelCap.LeaderboardUpdated -= ShowPlace;
        SystemController.ServerController.InternetReturn -= Update;
    }

    /// <summary>New levels or tasks can end the run before its time.</summary>
    protected override TimeLeft GetTime(long left) =>
        LevelCap.IsRunning() ? base.GetTime(left) : TimeLeft.Say(LocalizationManager.GetTranslation("tournament_window_result"));

    /// <summary>Loads the board now, and again whenever the connection returns.</summary>
    void Update()
    {
        SystemController.ServerController.InternetReturn += Update;
        engine.tasks.TaskExtensions.Forget(LevelCap.GetLeaderboard());
    }

    void ShowPlace() => _place.Text = LevelCap.Data.LastGuiIconPos.ToString(CultureInfo.InvariantCulture);
}
