using System.Numerics;
using analytics;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.content;
using rewards;
using views;
using views.kit.recipes;

namespace spares.hud;

/// <summary>A box on a horizontal track. A tap on it shows or hides its rewards in a bubble; a press elsewhere hides them.</summary>
public sealed class PrizePresenter : BaseUIController
{
    const float FadeTime = 0.1f;

    [Bound] Button _rewardButton;

    /// <summary>Parent of the rewards' cells.</summary>
    [Bound] TweenAnimation _rewardBubble;

    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] Image _recievedImage;
    Tween? _fading;

    Image PrizeImage => Node.Require<Image>();

    public PrizePresenter Clone(Node parent, IEnumerable<IReward> rewards)
    {
        var copy = Node.Clone(parent).Require<PrizePresenter>();
        copy.Init(rewards);
        return copy;
    }

    public void Init(IEnumerable<IReward> rewards)
    {
        foreach (var reward in rewards) _rewardPrefab.Clone(reward, _rewardBubble.Node);
        _rewardButton.Clicked.Set(SwitchBubble);
        EnablePrize();
    }

    public void EnablePrize()
    {
        _fading?.Kill();
        PrizeImage.Alpha = 1;
        SetReceived(false);
    }

    /// <summary>Replaces the box by the mark of a received prize.</summary>
    public void DisablePrize()
    {
        _fading?.Kill();
        _fading = PrizeImage.TweenAlpha(0, FadeTime);
        SetReceived(true);
    }

    /// <param name="percentAllDay">From 0 at the parent's left edge to 1 at its right edge.</param>
    public void SetPosition(float percentAllDay)
    {
        Node.AnchorMin = Node.AnchorMax = new Vector2(0.5f);
        Node.AnchoredPosition = new Vector2(Node.Parent!.Size.X * (percentAllDay - 0.5f), 0);
    }

    /// <summary>Changes the parent later, and keeps the position on the screen.</summary>
    /// <param name="delay">Milliseconds.</param>
    public void Reparent(Node parent, int delay)
    {
        Move().Forget();

        async Task Move()
        {
            await Wait.Seconds(delay / 1000.0);
            if (Exists && parent.Exists) Node.SetParent(parent);
        }
    }

    protected override void OnUpdate()
    {
        if (!InputManager.GetMouseButtonDown(0)) return;
        var pointer = SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition);
        if (!_rewardButton.Node.Contains(pointer) && !_rewardBubble.Node.Contains(pointer)) _rewardBubble.PlayBackwards();
    }

    void SetReceived(bool isReceived)
    {
        _rewardButton.Interactable = !isReceived;
        _recievedImage.Node.ActiveSelf = isReceived;
    }

    void SwitchBubble()
    {
        StatisticController.SendActionsEvent("organizer", "reward_box");
        if (_rewardBubble.IsRewinding) _rewardBubble.PlayForwards();
        else _rewardBubble.PlayBackwards();
    }
}
