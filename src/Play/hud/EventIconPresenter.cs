using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using level.prelose;
using model.config;
using views;
using views.colors;
using views.kit.badges;
using views.kit.recipes;
using views.texts;

namespace hud;

/// <summary>
/// The icon of an event or a feature. It knows nothing but whom it speaks for, and shows what that can tell: the time left, a badge, what
/// a level has brought. Icons that do more derive from it.
/// </summary>
public class EventIconPresenter : BaseUIController, ITutorialWindowTarget, IHaveHudMTAnimation
{
    const float HideTime = 0.3f;

    [Bound] Label? _timer;

    /// <summary>What the caption lies on; green when something is to be fetched.</summary>
    [Bound] ColorableTape? _time;
    [Bound] Notificator? _notificator;
    [Bound] Button? _trigger;
    bool _isRewardReady;
    HudGainFlight? _flight;

    public HudIcon Source { get; private set; } = null!;

    /// <summary>The level that the player comes from has brought something for it.</summary>
    public bool HasGained { get; set; }

    /// <summary>Beside the window before a level, the character has a place below it.</summary>
    public virtual bool LeavesRoomForCharacter => false;

    /// <summary>The line below the picture.</summary>
    protected Label? Caption => _timer;

    /// <summary>How fast that goes which follows the flight.</summary>
    protected float HudMTSpeed { get; private set; } = 1;

    /// <summary>Raised when the icon goes, before it is gone.</summary>
    public event Action<EventIconPresenter>? Leaving;

    /// <summary>Where that arrives which levels bring.</summary>
    protected virtual Node GainTarget => Node;

    /// <summary>The icon goes by itself when its time is up. Others wait until the player has taken his prize.</summary>
    protected virtual bool DestroyOnTimesUp => Source.Owner is IRemainingTimeProvider and not IHudMTController;

    /// <summary>An icon like this one.</summary>
    public EventIconPresenter Clone(Node parent, HudIcon source)
    {
        var copy = Node.Clone(parent).Require<EventIconPresenter>();
        copy.Init(source);
        return copy;
    }

    public virtual void Init(HudIcon source)
    {
        Source = source;
        HasGained = WillGain;
        // What a level has brought changes the badge when it arrives.
        if (WillGain && source.Owner is INotificatorStateProvider { PreviousNotificatorState: var (state, count) })
            _notificator?.SetNotificatorState(state, count);
        else UpdateNotificatorState();
        _timer?.CountDown(ReadTime);
    }

    public virtual Node? GetTutorialElement(string elementName) => Node;

    public void UpdateNotificatorState()
    {
        if (_notificator == null || Source.Owner is not INotificatorStateProvider provider) return;
        var state = provider.GetNotificatorState(out int count);
        if (state == NotificatorState.Open && !_isRewardReady) ShowRewardReady();
        if (_notificator.NotificatorState == state && provider.PreviousNotificatorState == (state, count)) return;
        _notificator.SetNotificatorState(state, count);
        provider.PreviousNotificatorState = (state, count);
    }

    /// <summary>What was won flies in from the middle of the screen.</summary>
    public virtual Task AnimateHudMT()
    {
        if ((Source.Owner as IHudMTController)?.GetHudGain() is not { } gain) return Task.CompletedTask;
        int multiplier = Source.Owner is IHaveMultiplyRewards ? Features.Get<RewardsMultiplierController>().GetOnlyMultiplier() : 1;
        _flight = HudGainFlight.Start(gain, GainTarget, multiplier);
        return _flight?.Landed ?? Task.CompletedTask;
    }

    public virtual void TimescaleHudMT(float timeScale)
    {
        HudMTSpeed = timeScale;
        _flight?.SetSpeed(timeScale);
    }

    public virtual Task AfterAnimLogic() => Task.CompletedTask;

    public async Task HideIcon()
    {
        Leaving?.Invoke(this);
        await Hide();
        if (Exists) Node.Destroy();
    }

    protected virtual void OnClick()
    {
        if (Source.Owner is not IOpenedByIcon owner) return;
        owner.OpenByIcon();
        // What was asked for beside the window before or after a level waits until that one has made room.
        var host = Node.GetAbove<StartMatch3LevelWindowController>() ?? (BaseUIController?)Node.GetAbove<PreloseWindowController>();
        if (host != null && SystemController.ViewManager.IsWindowWaiting) SystemController.ViewManager.Hide(host.ThisWindow);
    }

    protected override void PrepareLinks() => _trigger?.Clicked.Add(OnClick);

    protected override void OnUpdate()
    {
        if (Source == null) return;
        LeaveWhenOver();
        if (!WillGain) UpdateNotificatorState();
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, Node.TweenScale(0, HideTime).WithEase(Ease.InBack));

    /// <summary>Says for good that something is to be fetched.</summary>
    protected virtual void ShowRewardReady()
    {
        _isRewardReady = true;
        _time?.SetTapeColor(TapeColor.green_open);
        if (_timer != null)
            ReadyToUseAnimations.DoPunchTextChange(
                new Sequence().WithTarget(this), _timer, new(0.4f), LocalizationManager.GetTranslation("icon_timer_reward_ready"), 0, 0.75f);
    }

    /// <summary>Colours what is below the picture, unless that is green because something is to be fetched.</summary>
    protected void SetTapeColor(TapeColor color)
    {
        if (!_isRewardReady) _time?.SetTapeColor(color);
    }

    /// <summary>What stands below the picture: the time, unless there is something better to say.</summary>
    protected virtual TimeLeft GetTime(long left) => TimeLeft.Of(left);

    /// <summary>Something flies here, or soon will.</summary>
    protected bool WillGain => Source.Owner is IHudMTController feature && Features.Get<HUDMagicTimeController>() is var arrivals
        && (arrivals.IsPlaying || arrivals.WillPlayOnThisScene && feature.MeetsHudMTConditions());

    /// <summary>Null where something else stands than the time.</summary>
    TimeLeft? ReadTime() => !_isRewardReady && Source.Owner is IRemainingTimeProvider provider ? GetTime(provider.GetRemainingTime()) : null;

    void LeaveWhenOver()
    {
        if (_timer == null || _isRewardReady || Source.Owner is not IRemainingTimeProvider provider || provider.GetRemainingTime() > 0) return;
        if (DestroyOnTimesUp && !HideInProcess && SystemController.ViewManager.CurrentSceneIsMeta) HideIcon().Forget();
    }
}
