/*
 * Fills a confirmation window from LevelKind.Current and acts on the answer. PrepareLinks sets
 * colour, text, prize and the cost in lives. The close and play buttons both lead to Stay, which
 * only closes the window; Quit plays the heart animation if a life is at stake, tells
 * PreloseController and leaves the level. As the level can be won while that animation runs, Quit
 * checks IsOutdated before it goes through with leaving.
 */
using System.Numerics;
using analytics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using level.kinds;
using level.prelose;
using match3.control;
using model.config;
using model.content;
using model.user;
using rewards;
using views;
using views.colors;

namespace level;

/// <summary>Asks whether the player wants to leave the level, and shows what it costs.</summary>
public sealed class QuitLevelWindowController : BaseUIController
{
    [Bound] Button _closeButton, _quitButton, _playButton;
    [Bound] ColorableWindow _colorableWindow;
    [Bound] Image _rewardImage;
    [Bound] Label _consequence;
    [Bound] Sprite _bonusRewardSprite;

    /// <summary>The rewards of levels, by the scene from which the player came.</summary>
    [Bound] Dictionary<Scene, Sprite> _rewardSprites;

    /// <summary>Replaces the picture in levels with their own rewards.</summary>
    [Bound] Node _reward, _rewards, _rewardsContainer;
    [Bound] RewardItemPresenter _rewardPrefab;

    /// <summary>Shown if leaving costs a life.</summary>
    [Bound] Node _life, _heart;
    [Bound] CanvasGroup _loseAnimation;

    /// <summary>The event points that the level would bring. The window is smaller without them.</summary>
    [Bound] LevelPrefailedEventsPanel _events;
    [Bound] float _eventsHeight;

    /// <summary>Pieces continue to fall behind the window, and may win the level.</summary>
    public override bool IsOutdated => SystemController.ViewManager.GetSceneController<GameFieldComponentController>() is { IsWon: true };

    /// <summary>
    /// Endless default lives make leaving free, even in levels that otherwise cost a life.
    /// </summary>
    static bool CostsLife => LevelKind.Current.CostsLife && !SystemController.User.additionalLives.IsEndless(LifeDataType.Default);

    protected override void PrepareLinks()
    {
        _colorableWindow.SetColor(LevelKind.Current.Color);
        _closeButton.Clicked.Add(() => Stay("close"));
        _playButton.Clicked.Add(() => Stay("stay"));
        _quitButton.Clicked.Add(() => Quit().Forget());
        _life.ActiveSelf = CostsLife;
        _consequence.Text = LevelKind.Current.QuitText;
        // Only rewards that can be displayed count. A level without a prize, or with none to
        // display, gives an empty array and falls back to the single picture.
        IReward[] prize = [.. LevelKind.Current.Prize?.rewards.Where(static item => item.IsView && item.CanDisplay(SystemController)) ?? []];
        (_reward.ActiveSelf, _rewards.ActiveSelf) = (prize.Length == 0, prize.Length > 0);
        foreach (var item in prize) _rewardPrefab.Clone(item, _rewardsContainer);
        // If GetPicture finds nothing, the image keeps the sprite that it already has.
        if (prize.Length == 0 && GetPicture() is { } picture) _rewardImage.Sprite = picture;
        // Init returns false if there are no events to show, and the window then gives up the
        // height reserved for them.
        if (!_events.Init()) Node.Size -= new Vector2(0, _eventsHeight);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _events.AddShowAnimation(sequence);
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("quit_m3", action);

    Sprite? GetPicture()
    {
        if (LevelKind.IsBonus) return _bonusRewardSprite;
        // NONE and Match3 do not tell where the player came from, so the picture of World stands
        // in for both.
        var scene = SystemController.ViewManager.PreviousScene is var previous and not Scene.NONE and not Scene.Match3 ? previous : Scene.World;
        if (_rewardSprites.TryGetValue(scene, out var picture)) return picture;
        Log.Error($"No picture for the quit window, previous scene: {scene}");
        return null;
    }

    void Stay(string action)
    {
        ReportAction(action);
        Close();
    }

    async Task Quit()
    {
        ReportAction("quit");
        // All three are blocked, so the player can neither change their mind during the animation
        // nor quit twice.
        _closeButton.Interactable = _quitButton.Interactable = _playButton.Interactable = false;
        if (CostsLife) await MakeLoseAnimation();
        // The level was won during the animation, so it must not be counted as given up.
        if (IsOutdated) return;
        Features.Get<PreloseController>().OnQuit("quit");
        await Features.Get<StartPlayController>().LeaveLevel(Window.QuitLevelWindow);
    }

    /// <summary>Breaks the heart that leaving costs.</summary>
    Task MakeLoseAnimation()
    {
        // The still heart gives way to the animated one.
        _heart.ActiveSelf = false;
        var heart = _loseAnimation.Node;
        // The heart fades in and grows from nothing in 0.3 seconds, rises from 0.2 to 1.0, and
        // fades out from 0.8 to 1.1. Quit therefore waits about 1.1 seconds.
        return new Sequence().WithTarget(_loseAnimation)
            .Insert(0, _loseAnimation.TweenAlpha(1, 0.3f))
            .Insert(0, heart.TweenScale(1, 0.3f).From(default).WithEase(Ease.OutBack))
            .Insert(0.2, heart.TweenBy(new(0, 120), 0.8f))
            .Insert(0.8, _loseAnimation.TweenAlpha(0, 0.3f))
            .Done;
    }
}
