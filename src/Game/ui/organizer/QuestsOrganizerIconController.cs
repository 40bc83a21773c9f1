using System.Globalization;
using analytics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using game.tutorial;
using model.config;
using model.user;
using ui.hud;
using views;
using views.kit.badges;
using views.kit.flares;
using views.kit.progress;

namespace ui.organizer;

/// <summary>
/// The button of the list of tasks: how many stars there are, how far they have come towards the dearest task, and how many tasks they
/// pay for. It shows how things were when it came.
/// </summary>
public sealed class QuestsOrganizerIconController : BaseUIController, ITutorialActionWindow, IHaveFlare
{
    /// <summary>Under which the bar remembers what the player saw last.</summary>
    const string ProgressBarPrefsKey = "QuestsOrganizerPrefsKey";

    [Bound] Button _trigger;
    [Bound] SliderAnimationSaver _progressBar;
    [Bound] Notificator _notificator;
    [Bound] UIFlare _flare;
    [Bound] Label _starsCount;

    /// <summary>Makes room for the badge.</summary>
    [Bound] Node _icon;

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
        int stars = User.stars.GetViewValue(), dearest = User.quests.activeQuests.Select(static quest => quest.proto.cost).DefaultIfEmpty().Max();
        _starsCount.Text = stars.ToString(CultureInfo.InvariantCulture);
        _progressBar.UpdateSliderValue(ProgressBarPrefsKey, dearest == 0 ? 1 : Math.Clamp((float)stars / dearest, 0, 1), this, out _, sliderEase: Ease.OutQuint);
        UpdateNotificator();
        return base.Show();
    }

    /// <summary>The player has been reminded of the list.</summary>
    public Task CustomTutorialAction(string parameter)
    {
        if (parameter == "SetRepeatShown") SystemController.GameController.QuestsOrganizerController.NeedTriggerRepeatableTutorialEvent = false;
        return Task.CompletedTask;
    }

    void UpdateNotificator()
    {
        int affordable = User.quests.activeQuests.Count(static quest => User.stars.Enough(quest.proto.cost)
            && SystemController.SystemModel.WorldModel.GetTerritoryByID(quest.proto.territoryId) is { } territory && SystemController.ExpansionController.IsPackDownloaded(territory.ResourceGroup));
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
