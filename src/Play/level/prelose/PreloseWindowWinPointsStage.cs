/*
 * Presents the reward that the player was about to reach, and shows it slipping away.
 * PreloseWindowStagesPanel starts Init without waiting and queues the stage at once, so sprites
 * may still be loading; the panel reads CanShow only when it takes the stage from its queue. Fill
 * sets the texts and picks a box or a single item before it waits for sprites. AddShowAnimation
 * builds the entrance, which ends by starting the looping colour pulse, and OnDestroy releases
 * what Load has collected.
 */
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using rewards;
using services;
using System.Globalization;
using System.Numerics;
using views.resources;

namespace level.prelose;

/// <summary>A reward that is one won level away: its progress fills up, and then everything turns grey.</summary>
public sealed class PreloseWindowWinPointsStage : PreloseWindowStage
{
    const string TextKey = "Match3LevelQuitConfirmWindow_LostRewards_text_2";
    const float GreyTime = 0.5f;

    [Bound] Image _winPointImage, _rewardImage, _cross;
    [Bound] Label _winPointCount, _topText;
    [Bound] Slider _slider;
    [Bound] CanvasGroup _rewardCanvasGroup;
    [Bound] Button _rewardBubbleButton;
    [Bound] RewardBubblePresenter _rewardBubble;
    [Bound] RewardItemPresenter _rewardItemPresenter;
    readonly List<ICachedResource> _cachedResources = [];

    public override int StageIndex => 1;

    /// <summary>Asks the feature what is lost. If that fails, the stage is skipped.</summary>
    public async Task Init(IPreloseWinPointProvider provider)
    {
        // The panel does not await this task, so a failure has to become CanShow = false here,
        // including an exception thrown by the provider itself.
        try
        {
            await Fill(provider.GetPreloseWinPointData());
        }
        catch (Exception failure)
        {
            CanShow = false;
            Log.Failure(failure, $"What {provider} loses with a level");
        }
    }

    protected override void AddShowAnimation(Sequence sequence)
    {
        _slider.Value = 0.5f;
        SetGrey(0);
        // The steps overlap by their start times: the slider runs from 0.24 to 0.69, the cross
        // appears at 0.65, and the grey fade ends last, at 0.75 + 0.4 = 1.15, so Pulse starts from
        // full grey.
        sequence
            .Insert(0.22, _winPointImage.Node.TweenScale(1, 0.2f).From(new Vector2(0.8f)).WithEase(Ease.OutBack))
            .Insert(0.24, _slider.TweenValue(1, 0.45f))
            .Insert(0.45, _rewardCanvasGroup.Node.TweenScale(1, 0.3f).From(new Vector2(0.5f)).WithEase(Ease.OutBack))
            .Insert(0.5, _rewardCanvasGroup.TweenAlpha(1, 0.2f).From(0))
            .Insert(0.65, _cross.TweenAlpha(1, 0.1f).From(0))
            .Insert(0.65, _cross.Node.TweenScale(1, 0.3f).From(new Vector2(2)).WithEase(Ease.OutBack))
            .InsertCall(0.7, VibrationController.Pulse)
            .Insert(0.75, TweenGrey(0, 1, 0.4f))
            .OnComplete(Pulse);
    }

    protected override void OnDestroy() => BaseController.SystemController.ResourceManager.ReleaseCachedResources(_cachedResources);

    async Task Fill(PreloseWinPointData data)
    {
        // Exactly one reward is drawn by its own presenter; none or several become a box whose
        // button opens a bubble with the contents.
        bool isPacked = data.RewardModel.rewards.Count != 1;
        _topText.Text = string.Format(
            CultureInfo.InvariantCulture, LocalizationManager.GetTranslation(TextKey), PreloseWindowStagesPanel.GetRedName(data.Localization));
        _winPointCount.Text = data.Count > 0 ? data.Count.ToString(CultureInfo.InvariantCulture) : "";
        _rewardItemPresenter.Node.ActiveSelf = !isPacked;
        _rewardImage.Node.ActiveSelf = isPacked;
        if (isPacked)
        {
            _rewardBubble.Init(data.RewardModel, autoHide: true);
            _rewardBubbleButton.Clicked.Add(_rewardBubble.Show);
            _rewardImage.Sprite = await Load(data.BoxSprite);
        }
        else _rewardItemPresenter.Init(data.RewardModel.rewards[0]);
        if (await Load(data.Sprite) is { } picture) _winPointImage.Sprite = picture;
        else CanShow = false;
    }

    /// <summary>Briefly shows the reward in colour again.</summary>
    void Pulse() => new Sequence().WithTarget(this).AppendInterval(2).Append(TweenGrey(1, 0, GreyTime)).Append(TweenGrey(0, 1, GreyTime)).Looped();

    Tween TweenGrey(float from, float to, float duration) => To.Value(() => from, SetGrey, to, duration, this);

    /// <summary>
    /// 0 leaves the pictures in colour, 1 turns them grey.
    /// </summary>
    void SetGrey(float amount)
    {
        foreach (var picture in new[] { _winPointImage, _rewardImage }) picture.OwnMaterial.Set("_EffectAmount", amount);
    }

    async Task<Sprite?> Load(string name)
    {
        var picture = BaseController.SystemController.ResourceManager.LoadCachedResource<Sprite>(name);
        // Recorded before the wait, so that OnDestroy also releases a picture whose loading fails
        // or is still under way.
        _cachedResources.Add(picture);
        await picture.Task;
        return picture.Result();
    }
}
