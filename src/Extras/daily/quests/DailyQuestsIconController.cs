/*
 * Draws a badge and a countdown from the state in DailyQuestsController, and decides what a tap
 * does. Each update asks for the badge state and redraws only on a difference. The last drawn
 * state and count are kept in that controller, not here.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using hud;
using model.config;
using views;
using views.kit.badges;
using views.kit.bubbles;
using views.kit.flares;
using views.texts;

namespace daily.quests;

/// <summary>The button of the daily tasks, with the remaining time.</summary>
public sealed class DailyQuestsIconController : BaseUIController, IHaveFlare
{
    [Bound] Button _trigger;
    [Bound] Label _timer;
    [Bound] Notificator _notificator;
    [Bound] UIFlare _flare;

    /// <summary>Shows that all tasks are complete.</summary>
    [Bound] TextBubblePresenter _doneBubble;

    public UIFlare Flare => _flare;

    static DailyQuestsController Quests => Features.Get<DailyQuestsController>();

    public override Task Show()
    {
        _doneBubble.Init(ScriptLocalization.daily_quest_icon_done_tooltipe, autoHide: true);
        Quests.OpenState.SetIconShown();
        return base.Show();
    }

    protected override void PrepareLinks()
    {
        _trigger.Clicked.Add(OnClick);
        _timer.CountDown(static () => Quests.GetRemainingTime());
    }

    /// <summary>Follows changes of the tasks while the button is visible.</summary>
    protected override void OnUpdate()
    {
        var state = Quests.GetNotificatorState(out int count);
        // The count matters too: collecting one of two rewards leaves the state at Reward but
        // changes 2 to 1. The badge's own state is compared because the remembered pair can
        // outlive this button, and a new badge would otherwise stay undrawn.
        if (_notificator.NotificatorState == state && Quests.PreviousNotificatorState == (state, count)) return;
        _notificator.SetNotificatorState(state, count);
        Quests.PreviousNotificatorState = (state, count);
    }

    void OnClick()
    {
        Quests.SendStatistic("daily_quest", "icon");
        // IsCompleted is false without tasks, so an empty day also opens the window. The bubble
        // needs every task complete and no reward left.
        if (!Quests.IsCompleted() || Quests.Data.quests.Exists(static quest => quest.HasReward))
        {
            SystemController.ViewManager.Show<DailyQuestsWindowController, bool>(Window.DailyQuestsWindow, false);
            return;
        }
        Quests.SendStatistic("daily_quest", "bubble_show");
        _doneBubble.Show();
    }
}
