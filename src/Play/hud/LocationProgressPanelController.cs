/*
 * Fills a slider and a reward picture from the current territory when the panel is prepared, and
 * opens the reward bubble on a tap. After each Show it also tries to open the bubble unasked,
 * which a flag in the territory's state limits to one success.
 */
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.user;
using rewards;
using tutorial;
using views;

namespace hud;

/// <summary>How far the territory has been restored, and what waits at the end. Once in each territory it tells that by itself.</summary>
public sealed class LocationProgressPanelController : BaseUIController
{
    /// <summary>The tutorial that has introduced territories.</summary>
    const string Introduction = "territoryPreview";

    /// <summary>
    /// Progress counts as complete from 0.99, so 0.995 already hides the panel.
    /// </summary>
    const float SlideWay = 250, SlideTime = 0.5f, Full = 0.99f;

    [Bound] RewardBubblePresenter _rewardBubblePresenter;
    [Bound] Button _rewardButton;
    [Bound] Slider _progressSlider;
    [Bound] MetaRewardPresenter _rewardPresenter;

    static UserData User => SystemController.User;
    static string Territory => User.worldState.CurrentTerritoryID ?? "";

    public override async Task Show()
    {
        // The bubble has to wait until the base class has finished showing the panel.
        await base.Show();
        TryForceShowBubbleByData();
    }

    public void TryShowBubble()
    {
        if (!_rewardBubblePresenter.IsOpen) _rewardBubblePresenter.Show();
    }

    protected override void PrepareLinks()
    {
        float progress = User.quests.GetTerritoryProgress(Territory);
        _progressSlider.Value = progress;
        _rewardButton.Clicked.Add(TryShowBubble);
        if (SystemController.SystemModel.WorldModel.GetTerritoryByID(Territory) is { } territory)
        {
            _rewardPresenter.ChangeReward(territory.RewardColor);
            // Without automatic hiding the bubble stays open until OnUpdate sees a press.
            _rewardBubblePresenter.Init(territory.Reward, autoHide: false);
        }
        if (progress >= Full) CanvasGroup!.Alpha = 0;
    }

    /// <summary>
    /// The present position is the end of the slide, which starts 250 units above it.
    /// </summary>
    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Append(Node.TweenAnchoredY(Node.AnchoredPosition.Y, SlideTime).From(Node.AnchoredPosition.Y + SlideWay).WithEase(Ease.OutBack));

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(Node.TweenAnchoredY(SlideWay, SlideTime).WithEase(Ease.InBack));

    protected override void OnUpdate()
    {
        if (InputManager.GetMouseButton(0) && _rewardBubblePresenter.IsOpen) _rewardBubblePresenter.Hide();
    }

    void TryForceShowBubbleByData()
    {
        var state = User.worldState.GetCurrentTerritory();
        // An attempt that fails here leaves the flag unset, so the next Show tries again, for
        // example once the tutorial is over.
        if (!UiActive() || state.ForceRewardBubbleWasShown || !SystemController.SystemModel.WorldModel.needForceShowTooltip
            || TutorialController.IsTutorialActive || !User.completedTutorials.Contains(Introduction)) return;
        TryShowBubble();
        // Belongs to the state of this territory, so another territory can show its own bubble
        // once.
        state.ForceRewardBubbleWasShown = true;
    }
}
