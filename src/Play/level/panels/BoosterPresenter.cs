using System.Globalization;
using System.Numerics;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using views;
using views.colors;
using views.kit.flares;
using views.texts;

namespace level.panels;

/// <summary>
/// The button of a booster: how many the player has, or why there are none to use. Its owner says what it knows, and the button
/// finds out how to look.
/// </summary>
public sealed class BoosterPresenter : BaseViewCoreController
{
    public enum State
    {
        Default = 0,

        /// <summary>Chosen for the next level, or in the player's hand.</summary>
        Selected = 1,

        /// <summary>There are none left: a tap leads to more.</summary>
        Spent = 2,

        /// <summary>It costs nothing for a while.</summary>
        Endless = 3,

        /// <summary>It costs nothing.</summary>
        Free = 4,

        Locked = 5,

        /// <summary>Locked, but some have been won already.</summary>
        Hidden = 6,
    }

    /// <summary>As many as the player likes.</summary>
    public const int Free = int.MaxValue;

    /// <summary>Every player has some from the beginning; a locked booster only tells of those that came on top.</summary>
    const int StartAmount = 3;

    const float ShowTime = 0.25f;

    [Bound] Button _button;
    [Bound] CanvasGroup _canvasGroup;
    [Bound] UIFlare _flare;
    [Bound] Node _booster;
    [Bound] Label _purpleCounter, _timer;
    [Bound] Node _counterPanel, _plusImage, _selectedBack, _infinityPanel, _infinityIcon, _lock;
    [Bound] ColorableButton _colors;
    bool _isAvailable, _isSelected;
    int _amount;
    long _timeInMilliseconds, _remainingTime;

    /// <summary>Raised at every tap, whatever state the button is in.</summary>
    public event Action? Clicked;

    public State CurrentState { get; private set; }

    public UIFlare Flare => _flare;

    /// <summary>The player has come far enough to use it.</summary>
    public bool IsAvailable
    {
        get => _isAvailable;
        set
        {
            _isAvailable = value;
            RecalculateState();
        }
    }

    /// <summary>How many boosters of this kind the player has.</summary>
    public int Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            RecalculateState();
        }
    }

    /// <summary>Only what is available can be selected.</summary>
    public bool IsSelected
    {
        get => _isSelected;
        set
        {
            if (!_isAvailable) return;
            _isSelected = value;
            RecalculateState();
        }
    }

    /// <summary>Hides the button until <see cref="AnimateShow"/>.</summary>
    public void Init() => Node.Scale = Vector2.Zero;

    /// <summary>It costs nothing until then. To be called last, as it overrules what else is known.</summary>
    /// <param name="timeInMilliseconds">The server's time.</param>
    public void SetInfiniteTimer(long timeInMilliseconds)
    {
        _timeInMilliseconds = timeInMilliseconds;
        SetState(State.Endless);
    }

    /// <summary>Lets the button pop up, for the animation of its window.</summary>
    public Sequence AnimateShow(float fromAlfa) => new Sequence()
        .Insert(0, _canvasGroup.TweenAlpha(1, ShowTime).From(fromAlfa))
        .Insert(0, Node.TweenScale(1, ShowTime).From(new Vector2(0.7f)).WithEase(Ease.OutBack))
        .Insert(0.1, _booster.PunchAngle(-10, ShowTime));

    protected override void OnCreate()
    {
        _button.Clicked.Add(() => Clicked?.Invoke());
        _timer.CountDown(() => CurrentState == State.Endless && _remainingTime > 0 ? TimeLeft.Clock(_remainingTime) : null);
    }

    protected override void OnUpdate()
    {
        if (CurrentState != State.Endless) return;
        _remainingTime = _timeInMilliseconds - SystemController.SystemModel.ServerTime;
        if (_remainingTime > 0 || !_isAvailable) return;
        _isSelected = false;
        RecalculateState();
    }

    void RecalculateState() => SetState(
        !_isAvailable ? _amount <= StartAmount ? State.Locked : State.Hidden
        : _amount == Free ? State.Free
        : _remainingTime > 0 ? State.Endless
        : _isSelected ? State.Selected
        : _amount < 1 ? State.Spent
        : State.Default);

    void SetState(State state)
    {
        if (!Exists) return;
        CurrentState = state;
        bool isLocked = state is State.Locked or State.Hidden;
        _lock.ActiveSelf = isLocked;
        _booster.ActiveSelf = !isLocked;
        _counterPanel.ActiveSelf = state is State.Default or State.Hidden;
        _selectedBack.ActiveSelf = state == State.Selected;
        _plusImage.ActiveSelf = state == State.Spent;
        _infinityIcon.ActiveSelf = state is State.Endless or State.Free;
        _infinityPanel.ActiveSelf = state == State.Endless;
        _colors.SetColor(isLocked ? ColorCode.Gray : state == State.Selected ? ColorCode.Green : state == State.Spent ? ColorCode.Pink : ColorCode.Purple);
        if (_counterPanel.ActiveSelf) SetCounter(state == State.Hidden ? _amount - StartAmount : _amount);
    }

    void SetCounter(int count)
    {
        string text = count.ToString(CultureInfo.InvariantCulture);
        if (text == _purpleCounter.Text) return;
        _purpleCounter.Text = text;
        Engine.Current.Tweens.Kill(_counterPanel, complete: true);
        _counterPanel.PunchScale(new Vector2(0.2f), 0.2f);
    }
}
