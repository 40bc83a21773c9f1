using System.Collections;
using System.Numerics;
using analytics;
using core;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using level.kinds;
using model.config;
using model.content;
using rewards;
using shop;
using sound;
using views;
using views.colors;

namespace level;

/// <summary>
/// Shows the rewards of a won level: its star, its coins and the progress towards the next mechanic. The next tap gives everything to the player and
/// returns them to where they came from.
/// </summary>
public sealed class CompletedLevelMagicTimeWindowController : BaseUIController, IPointerClick
{
    const float SalutDelay = 0.1f, RewardDelay = 0.15f, MascotDelay = 0.3f, PrizeDelay = 0.3f, PrizeStep = 0.15f, PrizeTime = 0.4f, PrizeHop = 40;

    [Bound] ColorableWindow _colorableWindow;
    [Bound] Label _title;
    [Bound] TitleTextAnimation _titleTextAnimation;

    /// <summary>Text keys for ordinary, hard, very hard and bonus levels.</summary>
    [Bound] List<string> _texts;

    [Bound] Node _vfxSalut, _reward, _star;
    [Bound] Image _prize;

    [Bound] Node _prizes;
    [Bound] RewardItemPresenter _prizePrefab;

    /// <summary>Used for levels outside the main series, which give no star.</summary>
    [Bound] Sprite _prizeWithoutStar;

    /// <summary>The reward for levels on the high road.</summary>
    [Bound] Sprite _crown;

    /// <summary>Distance by which the reward moves to make room for the progress towards the next mechanic.</summary>
    [Bound] float _shiftYPos;

    [Bound] CompletedLevelMagicTimeHardCurrencyAnim _hardCurrencyAnim;
    [Bound] CompletedLevelMagicTimeNextMechanicProgress _nextMechanicProgress;
    [Bound] CanvasGroup _fakeContinueButton;
    bool _allowSkip, _closeStarted;

    /// <summary>Whether the level is played for coins. Series other than the main one and the high road have other rewards.</summary>
    static bool IsPlayedForCoins => SystemController.User.gameData is { } progress && (!progress.IsCustomLevel() || progress.IsLevelCap());

    public override AudioClipType GetSoundOnopen() => AudioClipType.None;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_allowSkip) return;
        ReportAction("skip");
        if (_closeStarted) return;
        _closeStarted = true;
        SoundManager.StopSound(AudioClipType.win_long);
        Features.Get<RewardController>().ReleaseReward(RewardSource.LEVEL_REWARD);
        if (LevelKind.Current.Prize != null) Features.Get<RewardController>().ReleaseReward(LevelKind.Current.PrizeSource);
        Features.Get<StartPlayController>().LeaveLevel(ThisWindow).Forget();
    }

    protected override void PrepareLinks()
    {
        SoundManager.Play(AudioClipType.win_long, AudioMixerType.Music);
        bool hasHaul = LevelKind.IsBonus && SystemController.User.LevelData?.winReward?.GetRewardByType(RewardType.money) is { Value: > 0 };
        int kind = hasHaul ? _texts.Count - 1 : Features.Get<StartLevelController>().GetLevelDifficult();
        _title.Text = LevelKind.Current.WinText ?? LocalizationManager.GetTranslation(_texts[Math.Min(kind, _texts.Count - 1)]);
        _colorableWindow.SetColor(LevelKind.Current.Color);
        _fakeContinueButton.Alpha = 0;
        _vfxSalut.ActiveSelf = _star.ActiveSelf = _hardCurrencyAnim.Node.ActiveSelf = _nextMechanicProgress.Node.ActiveSelf = false;
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("mt_window", action, "perc");

    protected override void OnFirstFrame() => Run(MagicTimeAnimation());

    protected override void OnDestroy() => SystemController.ViewManager.SetInputEnabled(InputSource.LevelMt, true);

    IEnumerator MagicTimeAnimation()
    {
        SystemController.ViewManager.SetInputEnabled(InputSource.LevelMt, false);
        var mechanic = FindNextMechanic();
        if (mechanic != null) _reward.AnchoredPosition += new Vector2(0, _shiftYPos);
        // Separate routines, so that the player can still continue if one of them fails.
        yield return Run(Celebrate());
        _allowSkip = true;
        ShowContinueButton();
        if (mechanic == null) yield break;
        _nextMechanicProgress.Node.ActiveSelf = true;
        _nextMechanicProgress.Init(mechanic, SystemController.User.MaxCompletedMatch3Level + 1);
        yield return _nextMechanicProgress.Animate();
    }

    IEnumerator Celebrate()
    {
        var reward = SystemController.User.LevelData?.winReward;
        _titleTextAnimation.Play();
        yield return new Pause(SalutDelay);
        _vfxSalut.ActiveSelf = true;
        yield return new Pause(RewardDelay);
        if (reward?.GetRewardByType(RewardType.levelcap_crowns) != null) _prize.Sprite = _crown;
        else if (reward?.GetRewardByType(RewardType.stars) == null) _prize.Sprite = _prizeWithoutStar;
        _star.ActiveSelf = true;
        yield return new Pause(MascotDelay);
        SystemController.ViewManager.Show(UiPanel.MascotMagicTimeEasy);
        SoundManager.Play(Engine.Current.Random.Next(2) == 0 ? AudioClipType.Vuz_joy_1 : AudioClipType.Vuz_joy_2);
        var coins = reward?.GetRewardByType(RewardType.money);
        if (LevelKind.Current.Prize is { } prize) yield return ShowPrize(prize, coins);
        else if (IsPlayedForCoins || LevelKind.IsBonus) yield return ShowCoins(coins);
    }

    IEnumerator ShowCoins(IReward? coins)
    {
        if (SystemController.ViewManager.Show(UiPanel.HardCurrencyPanel) is not HardCurrencyPanelController panel) yield break;
        panel.SetPlusButtonState(false);
        if (coins is not { Value: > 0 }) yield break;
        _hardCurrencyAnim.Node.ActiveSelf = true;
        _hardCurrencyAnim.Init(panel, coins.Value);
        yield return new Func<bool>(() => panel.Shown || !panel.Exists);
        if (panel.Exists) yield return _hardCurrencyAnim.Animate();
    }

    /// <summary>Shows all rewards of levels that pay more than coins, one by one.</summary>
    IEnumerator ShowPrize(RewardModel prize, IReward? coins)
    {
        float delay = PrizeDelay;
        foreach (var item in prize.rewards.Concat(coins == null ? [] : [coins]).CombineRewards())
        {
            if (!item.IsView || !item.CanDisplay(SystemController)) continue;
            var cell = _prizePrefab.Clone(item, _prizes).Node;
            cell.TweenScale(1, PrizeTime).From(default).WithEase(Ease.OutBack).After(delay);
            cell.PunchPosition(new Vector2(0, PrizeHop), PrizeTime, vibrato: 2).After(delay);
            delay += PrizeStep;
        }
        yield return new Pause(delay + PrizeTime);
    }

    /// <summary>Returns null outside the main series, because only its levels lead to new mechanics.</summary>
    static ClosestMechanic? FindNextMechanic()
    {
        var user = SystemController.User;
        var mechanics = Features.Get<Match3LevelsMechanicsLevelsController>();
        int level = user.MaxCompletedMatch3Level + 1;
        return LevelKind.Current is MainLevel && mechanics.CanShowMechanicProgress(level) ? mechanics.GetClosestMechanic(level) : null;
    }

    void ShowContinueButton()
    {
        _fakeContinueButton.TweenAlpha(1, 0.5f);
        new Sequence().WithTarget(_fakeContinueButton).AppendInterval(0.5)
            .Append(_fakeContinueButton.TweenAlpha(0.6f, 1)).Append(_fakeContinueButton.TweenAlpha(1, 1)).Looped();
    }
}
