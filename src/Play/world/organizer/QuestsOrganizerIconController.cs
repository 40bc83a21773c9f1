using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using hud;
using model.config;
using model.content;
using model.user;
using tutorial;
using views;
using views.kit.badges;
using views.kit.flares;
using views.kit.progress;

namespace world.organizer;

/// <summary>
/// The button of the task list: the number of stars, the progress towards the most expensive task, and the number of affordable tasks. It shows the
/// state at the time when it was created.
/// </summary>
public sealed class QuestsOrganizerIconController : BaseUIController, ITutorialActionWindow, IHaveFlare, IHaveHudMTAnimation
{
    /// <summary>Preference with the progress that the player last saw.</summary>
    const string ProgressBarPrefsKey = "QuestsOrganizerPrefsKey";

    [Bound] Button _trigger;
    [Bound] SliderAnimationSaver _progressBar;
    [Bound] Notificator _notificator;
    [Bound] UIFlare _flare;
    [Bound] Label _starsCount;

    /// <summary>Moves to make room for the badge.</summary>
    [Bound] Node _icon;

    HudGainFlight? _arrival;

    public UIFlare Flare => _flare;

    static UserData User => SystemController.User;

    public override Task Show()
    {
        _trigger.Clicked.Add(Open);
        if (SystemController.ViewManager.CurrentScene == Scene.LevelCap)
        {
            (_progressBar.Node.ActiveSelf, _notificator.Node.ActiveSelf, _starsCount.Node.Parent!.ActiveSelf) = (false, false, false);
            return base.Show();
        }
        int stars = User.stars.GetViewValue(), highestPrice = User.quests.activeQuests.Select(static quest => quest.proto.cost).DefaultIfEmpty().Max();
        // Stars that are about to fly in are counted when they land.
        bool willArrive = Features.Get<HUDMagicTimeController>().WillPlayOnThisScene;
        ShowStars(willArrive ? stars - Features.Get<QuestsOrganizerController>().StarsToArrive : stars);
        _progressBar.UpdateSliderValue(
            ProgressBarPrefsKey, highestPrice == 0 ? 1 : Math.Clamp((float)stars / highestPrice, 0, 1), this, out _, sliderEase: Ease.OutQuint);
        UpdateNotificator();
        Features.Get<BubblesController>().AddNotificationBubble(FindNotifyBubbles().Select(QuestOrganizerBubbleFactory.CreateBubble));
        return base.Show();
    }

    public async Task AnimateHudMT()
    {
        _arrival = HudGainFlight.Start(Features.Get<QuestsOrganizerController>().GetHudGain(), _starsCount.Node.Parent!);
        if (_arrival != null) await _arrival.Landed;
        if (Exists) ShowStars(User.stars.GetViewValue());
    }

    public void TimescaleHudMT(float timeScale) => _arrival?.SetSpeed(timeScale);

    public Task AfterAnimLogic() => Task.CompletedTask;

    /// <summary>Called when the player has been reminded of the list.</summary>
    public Task CustomTutorialAction(string parameter)
    {
        if (parameter == "SetRepeatShown") Features.Get<QuestsOrganizerController>().NeedTriggerRepeatableTutorialEvent = false;
        return Task.CompletedTask;
    }

    /// <summary>Counts the active tasks that the player can afford, in places whose content is loaded.</summary>
    static int CountAffordable() => User.quests.activeQuests.Count(static quest => User.stars.Enough(quest.proto.cost)
        && SystemController.SystemModel.WorldModel.GetTerritoryByID(quest.proto.territoryId) is { } territory
        && SystemController.ExpansionController.IsPackDownloaded(territory.ResourceGroup));

    /// <summary>Returns the remarks with which characters can lead the player here.</summary>
    static IEnumerable<QuestOrganizerBubbleModel> FindNotifyBubbles()
    {
        var configuration = SystemController.SystemModel.OrganizerModel;
        var organizer = Features.Get<QuestsOrganizerController>();
        int level = User.MaxCompletedMatch3Level;
        if (User.stars.GetValue() > configuration.MinStarsToShowNotification)
            foreach (var bubble in configuration.MinStarsNotifications) yield return bubble;
        if (level < configuration.MaxLevelToShowNotification && User.quests.activeQuests.Exists(static quest => User.stars.Enough(quest.proto.cost))
            && configuration.MaxLevelNotifications.Find(said => said.Level == level) is { } ofLevel) yield return ofLevel.BubbleModel;
        if (CountAffordable() > 0)
            foreach (var bubble in configuration.QuestStarNotification) yield return bubble;
        if (configuration.AllQuestsNotification is { } all
            && organizer.CanShowCompleteLocationButton(
                organizer.GetUncompletedQuestsForCurrentTerritory(), User.worldState.CurrentTerritoryID ?? "")) yield return all;
    }

    void ShowStars(int count) => _starsCount.Text = count.ToString(CultureInfo.InvariantCulture);

    void UpdateNotificator()
    {
        int affordable = CountAffordable();
        if (affordable > 0) _icon.ActiveSelf = false;
        _notificator.SetNotificatorState(affordable > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled, affordable);
    }

    void Open()
    {
        StatisticController.SendActionsEvent("qm_organizer", "icon");
        if (TutorialController.IsTutorialActive) SystemController.ViewManager.Hide(Window.CharactersDialog);
        SystemController.ViewManager.Show(Window.QuestsOrganizerWindow);
    }
}
