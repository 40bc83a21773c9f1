/*
 * Celebrates a won level and leaves it on a tap. PrepareLinks hides the parts and starts the
 * music, then OnFirstFrame runs Celebrate, which brings in the salute, the star and the coins in
 * turn and sets _allowSkip at its end. OnPointerClick ignores taps until then, and the first one
 * after it releases the reward and leaves the level.
 */
using System.Collections;
using analytics;
using core;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using model.content;
using sound;
using views;
using views.kit.recipes;

namespace ui.level;

/// <summary>The level is won: the star, the coins, and on the next tap the way back.</summary>
public sealed class CompletedLevelMagicTimeWindowController : BaseUIController, IPointerClick
{
    /// <summary>
    /// Both count from the start of the celebration, so the pause between star and coins is 0.9 -
    /// 0.4 = 0.5 s.
    /// </summary>
    const float StarDelay = 0.4f, CoinsDelay = 0.9f;

    [Bound] TitleTextAnimation _titleTextAnimation;
    [Bound] Node _star, _coins, _vfxSalut;
    [Bound] Label _coinsCounter;
    [Bound] CanvasGroup _fakeContinueButton;
    bool _allowSkip, _closeStarted;

    public override AudioClipType GetSoundOnopen() => AudioClipType.None;

    public override Task Hide()
    {
        StatisticController.SendActionsEvent("mt_window", "hide", "perc");
        return base.Hide();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_allowSkip || _closeStarted) return;
        // Set before anything else and not reset, so that a second tap while the level is being
        // left does not release the reward again.
        _closeStarted = true;
        SoundManager.StopSound(AudioClipType.win_long);
        StatisticController.SendActionsEvent("mt_window", "skip", "perc");
        SystemController.GameController.RewardController.ReleaseReward(RewardSource.LEVEL_REWARD);
        SystemController.GameController.StartPlayController.LeaveLevel(ThisWindow).Forget();
    }

    protected override void PrepareLinks()
    {
        StatisticController.SendActionsEvent("mt_window", "show", "perc");
        SoundManager.Play(AudioClipType.win_long, AudioMixerType.Music);
        _fakeContinueButton.Alpha = 0;
        _star.ActiveSelf = _coins.ActiveSelf = _vfxSalut.ActiveSelf = false;
    }

    protected override void OnFirstFrame() => Run(Celebrate());

    IEnumerator Celebrate()
    {
        _titleTextAnimation.Play();
        var reward = SystemController.User.LevelData?.winReward;
        yield return new Pause(StarDelay);
        _vfxSalut.ActiveSelf = true;
        // Without a reward, or without stars in it, the star stays hidden. Coins need a value
        // above zero as well, else their counting is passed over.
        if (reward?.GetRewardByType(RewardType.stars) != null) Appear(_star);
        yield return new Pause(CoinsDelay - StarDelay);
        if (reward?.GetRewardByType(RewardType.money) is { Value: > 0 } money)
        {
            Appear(_coins);
            // Waits until the number has run up, which also holds back the tap that leaves.
            yield return ReadyToUseAnimations.AnimateTextValueChange(_coinsCounter, 0, money.Value).Done;
        }
        _allowSkip = true;
        // This only prompts: the tap is taken by the whole window in OnPointerClick, not by this
        // group.
        new Sequence().WithTarget(_fakeContinueButton).Append(_fakeContinueButton.TweenAlpha(1, 0.5f)).AppendInterval(0.5).Append(_fakeContinueButton.TweenAlpha(0.6f, 1)).Looped(yoYo: true);
    }

    static void Appear(Node part)
    {
        part.ActiveSelf = true;
        part.TweenScale(1, 0.45f).From(System.Numerics.Vector2.Zero).WithEase(Ease.OutBack);
    }
}
