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
/// The button of a booster: shows how many the player has, or why none can be used. Its owner sets the data, and the button chooses its look.
/// </summary>
public sealed class BoosterPresenter : BaseViewCoreController
{
    public enum State
    {
        Default = 0,

        /// <summary>Chosen for the next level, or about to be used on the board.</summary>
        Selected = 1,

        /// <summary>None left. A tap offers more.</summary>
        Spent = 2,

        /// <summary>Free for a limited time.</summary>
        Endless = 3,

        Free = 4,

        Locked = 5,

        /// <summary>Locked, but the player has already won some.</summary>
        Hidden = 6,
    }

    /// <summary>Amount that means unlimited.</summary>
    public const int Free = int.MaxValue;

    /// <summary>Every player starts with this many. A locked booster only shows those won in addition.</summary>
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

    /// <summary>Raised by every tap, in all states of the button.</summary>
    public event Action? Clicked;

    public State CurrentState { get; private set; }

    public Button Button => _button;
    public UIFlare Flare => _flare;

    /// <summary>Whether the player has reached the level that unlocks it.</summary>
    public bool IsAvailable
    {
        get => _isAvailable;
        set
        {
            _isAvailable = value;
            RecalculateState();
        }
    }

    /// <summary>Number of boosters that the player has.</summary>
    public int Amount
    {
        get => _amount;
        set
        {
            _amount = value;
            RecalculateState();
        }
    }

    /// <summary>Only available boosters can be selected.</summary>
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

    /// <summary>Makes the booster free until the given time. Must be called last, because it overrides the other settings.</summary>
    /// <param name="timeInMilliseconds">In server time.</param>
    public void SetInfiniteTimer(long timeInMilliseconds)
    {
        _timeInMilliseconds = timeInMilliseconds;
        SetState(State.Endless);
    }

    /// <summary>Returns an animation in which the button pops up, for its window.</summary>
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
