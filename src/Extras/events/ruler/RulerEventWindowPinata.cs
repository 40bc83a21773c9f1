using System.Numerics;
using core;
using engine.animation.elements;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using sound;
using views;

namespace events.ruler;

/// <summary>A pinata above the ruler. It glows when it is reached, and bursts when its content is taken.</summary>
public sealed class RulerEventWindowPinata : BaseViewCoreController
{
    const float LandingTime = 0.5f, LandingStep = 0.07f, PrizeDistance = 96, FallHeight = 150;

    [Bound] Node? _vfx, _flareVfx;
    [Bound] Node _checkMark, _icon, _prizes;
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] RewardBubblePresenter _presenter;
    [Bound] Button _button;

    /// <summary>Seconds until the next window can open.</summary>
    [Bound] float _animationTime = 1.9f;

    RewardModel? _reward;
    Action<RulerEventWindowPinata>? _onClick;
    int _index;

    /// <summary>Normal scale.</summary>
    Vector2 _size = Vector2.One;

    /// <summary>Position on the bar.</summary>
    [field: Bound] public float SliderPos { get; set; }

    /// <summary>The step at which it is reached.</summary>
    public int Key { get; private set; }

    public bool ClickAvailable { get; set; } = true;
    public bool Opened { get; private set; }

    public void Init(RewardModel? rewardModel, int index, int key, Action<RulerEventWindowPinata> onClick)
    {
        (_reward, _index, Key, _onClick) = (rewardModel, index, key, onClick);
        _presenter.Init(rewardModel, autoHide: true);
    }

    public void ShowBubble()
    {
        Features.Find<RulerEventController>()?.SendStatistic("ruler_event_window", "box", _index);
        _presenter.Show();
    }

    public void HideBubble() => _presenter.Hide();
    public void SetBubbleAutoHide(bool autoHide) => _presenter.AutoHide = autoHide;

    /// <summary>Shows the pinata broken, because its reward was collected.</summary>
    public void SetOpened()
    {
        Opened = true;
        _presenter.Node.ActiveSelf = _icon.ActiveSelf = false;
        _checkMark.ActiveSelf = true;
    }

    /// <summary>Hides it until <see cref="GrowIn"/>.</summary>
    public void Vanish()
    {
        _size = Node.Scale;
        Node.Scale = Vector2.Zero;
    }

    public void GrowIn(float time) => Node.TweenScale(_size, time).From(new Vector2(0, _size.Y / 5)).WithEase(Ease.OutBack);

    public void SetVfxActive(bool withAnim)
    {
        if (_vfx == null) return;
        _vfx.ActiveSelf = true;
        if (withAnim) _vfx.TweenScale(_vfx.Scale, 0.3f).From(default);
    }

    /// <summary>Plays the effect for the moment when the bar reaches it.</summary>
    public void ReachedVfx()
    {
        _flareVfx?.ActiveSelf = true;
        Node.PunchScale(new(0.2f), 0.5f, vibrato: 1).After(0.2f);
        new Sequence().WithTarget(this).InsertCall(0.2f, () => SetVfxActive(withAnim: true));
    }

    /// <summary>Lets it tremble and burst, and its content fall to the ground.</summary>
    public Task ShowOpenAnim()
    {
        HideBubble();
        SoundManager.Play(AudioClipType.PinataDamage);
        Node.Get<ClipPlayer>()?.Play();
        return Wait.Seconds(_animationTime);
    }

    /// <summary>Called by the animation when the pinata breaks.</summary>
    public void Burst()
    {
        SoundManager.Play(AudioClipType.PinataDestruction);
        _vfx?.ActiveSelf = false;
        var rewards = _reward?.rewards.FindAll(static reward => reward.IsView && reward.CanDisplay(SystemController)) ?? [];
        foreach (var (i, reward) in rewards.Index())
        {
            var prize = _rewardPrefab.Clone(reward, _prizes).Node;
            float delay = i * LandingStep;
            prize.Jump(new((i - (rewards.Count - 1) / 2f) * PrizeDistance, 0), FallHeight, 1, LandingTime).After(delay);
            prize.TweenScale(1, LandingTime / 2).From(default).After(delay);
            prize.PunchScale(new(0.25f, -0.25f), 0.35f, vibrato: 2).After(delay + LandingTime);
        }
    }

    protected override void OnCreate() => _button.Clicked.Add(() =>
    {
        if (ClickAvailable) _onClick?.Invoke(this);
    });
}
