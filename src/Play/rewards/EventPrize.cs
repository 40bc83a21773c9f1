using engine.scene;
using engine.ui.controls;
using model.content;
using views;

namespace rewards;

/// <summary>The reward for a step of an event: a chest, or the reward itself if it is a single thing. A tap shows the content.</summary>
public sealed class EventPrize : BaseViewCoreController
{
    [Bound] Button _button;
    [Bound] Node _chest;
    [Bound] RewardItemPresenter _thing;
    [Bound] RewardBubblePresenter _bubble;

    /// <summary>Raised before the bubble opens.</summary>
    public event Action? Tapped;

    public void Init(RewardModel? reward)
    {
        var shown = reward?.rewards.FindAll(static item => item.IsView && item.CanDisplay(SystemController)) ?? [];
        Node.ActiveSelf = shown.Count > 0;
        (_chest.ActiveSelf, _thing.Node.ActiveSelf) = (shown.Count > 1, shown.Count == 1);
        if (shown.Count == 1) _thing.Init(shown[0]);
        _bubble.Init(reward, autoHide: true);
    }

    /// <param name="text">Explains in the bubble how to get it.</param>
    public void SetHint(string text) => _bubble.SetHint(text);

    /// <summary>Shows the content without a tap.</summary>
    public void ShowContent() => _bubble.Show();

    protected override void OnCreate() => _button.Clicked.Add(() =>
    {
        Tapped?.Invoke();
        _bubble.Show();
    });
}
