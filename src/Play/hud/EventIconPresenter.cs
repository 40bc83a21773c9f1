using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using level.kinds;
using level.prelose;
using model.config;
using views;
using views.colors;
using views.kit.badges;
using views.kit.recipes;
using views.texts;

namespace hud;

/// <summary>
/// The icon of an event or feature. It shows what its owner provides: the time left, a badge, the points of a level. Icons that do more derive from
/// it.
/// </summary>
public class EventIconPresenter : BaseUIController, ITutorialWindowTarget, IHaveHudMTAnimation
{
    const float HideTime = 0.3f;

    [Bound] Label? _timer;

    /// <summary>The background of the caption. Green when a reward is ready.</summary>
    [Bound] ColorableTape? _time;
    [Bound] Notificator? _notificator;
    [Bound] Button? _trigger;
    bool _isRewardReady;
    HudGainFlight? _flight;

    public HudIcon Source { get; private set; } = null!;

    /// <summary>Whether the level that the player has just left brought something for this icon.</summary>
    public bool HasGained { get; set; }

    /// <summary>Whether the character fits below the icon, next to the window before a level.</summary>
    public virtual bool LeavesRoomForCharacter => false;

    /// <summary>The text below the picture.</summary>
    protected Label? Caption => _timer;

    /// <summary>Speed of the animations that follow the flight.</summary>
    protected float HudMTSpeed { get; private set; } = 1;

    /// <summary>Raised when the icon starts to disappear.</summary>
    public event Action<EventIconPresenter>? Leaving;

    /// <summary>The node at which the points of a level arrive.</summary>
    protected virtual Node GainTarget => Node;

    /// <summary>Whether the icon disappears when its time is up. Others wait until the player has taken their prize.</summary>
    protected virtual bool DestroyOnTimesUp => Source.Owner is IRemainingTimeProvider and not IHudMTController;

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
        // The badge changes when the points of the level arrive.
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

    /// <summary>Lets the points fly in from the middle of the screen.</summary>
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
        // Windows opened from the one before or after a level wait until that one is hidden.
        if (!SystemController.ViewManager.IsWindowWaiting) return;
        if (Node.GetAbove<PreloseWindowController>() is { } offer) SystemController.ViewManager.Hide(offer.ThisWindow);
        else if (Node.GetAbove<StartMatch3LevelWindowController>() is { } start)
        {
            SystemController.ViewManager.Hide(start.ThisWindow);
            LevelKind.Current.Decline();
        }
    }

    protected override void PrepareLinks() => _trigger?.Clicked.Add(OnClick);

    protected override void OnUpdate()
    {
        if (Source == null) return;
        LeaveWhenOver();
        if (!WillGain) UpdateNotificatorState();
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, Node.TweenScale(0, HideTime).WithEase(Ease.InBack));

    /// <summary>Shows from now on that a reward is ready.</summary>
    protected virtual void ShowRewardReady()
    {
        _isRewardReady = true;
        _time?.SetTapeColor(TapeColor.green_open);
        if (_timer != null)
            ReadyToUseAnimations.DoPunchTextChange(
                new Sequence().WithTarget(this), _timer, new(0.4f), LocalizationManager.GetTranslation("icon_timer_reward_ready"), 0, 0.75f);
    }

    /// <summary>Colours the background of the caption, unless it is green because a reward is ready.</summary>
    protected void SetTapeColor(TapeColor color)
    {
        if (!_isRewardReady) _time?.SetTapeColor(color);
    }

    /// <summary>Returns the text below the picture: the time, unless something else is more important.</summary>
    protected virtual TimeLeft GetTime(long left) => TimeLeft.Of(left);

    /// <summary>Whether something is flying to this icon, or soon will be.</summary>
    protected bool WillGain => Source.Owner is IHudMTController feature && Features.Get<HUDMagicTimeController>() is var arrivals
        && (arrivals.IsPlaying || arrivals.WillPlayOnThisScene && feature.MeetsHudMTConditions());

    /// <summary>Returns null if the caption shows something other than the time.</summary>
    TimeLeft? ReadTime() => !_isRewardReady && Source.Owner is IRemainingTimeProvider provider ? GetTime(provider.GetRemainingTime()) : null;

    void LeaveWhenOver()
    {
        if (_timer == null || _isRewardReady || Source.Owner is not IRemainingTimeProvider provider || provider.GetRemainingTime() > 0) return;
        if (DestroyOnTimesUp && !HideInProcess && SystemController.ViewManager.CurrentSceneIsMeta) HideIcon().Forget();
    }
}
