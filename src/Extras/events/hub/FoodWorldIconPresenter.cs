/*
 * Presents one quest as an icon that follows a point in the world. FoodWorldIconsController clones
 * it, calls Construct first, and then sets its position and affordability on each update. A tap
 * only raises OnIconClick: the listener decides on payment and calls Hide, which ends the life of
 * the node.
 */
using System.Globalization;
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using views;
using views.kit.fitting;

namespace events.hub;

/// <summary>A possible building in the kitchen's place, with its price and reward.</summary>
public sealed class FoodWorldIconPresenter : BaseViewCoreController
{
    const float ShowTime = 0.5f, HideTime = 0.4f;

    [Bound] Button _button, _rewardButton;
    [Bound] Image _iconImage;
    [Bound] Label _cost;

    /// <summary>Visible if the player has enough supplies.</summary>
    [Bound] Node _isAffordable;

    [Bound] RewardBubblePresenter _rewardBubble;

    /// <summary>
    /// Null until Construct has run.
    /// </summary>
    public FoodEventQuestItemModel BaseQuest { get; private set; } = null!;

    /// <summary>Target for supplies that fly to the icon.</summary>
    public Node Target => _iconImage.Node;

    public event Action<FoodWorldIconPresenter>? OnIconClick;

    /// <summary>
    /// Call once per icon, because a second call would add the click handlers again.
    /// </summary>
    public void Construct(FoodEventQuestItemModel quest)
    {
        BaseQuest = quest;
        _iconImage.Sprite = SystemController.ResourceManager.GetSpriteByName(quest.iconId, ResourceGroup.expansion_12_food);
        _cost.Text = quest.cost.ToString(CultureInfo.InvariantCulture);
        _rewardButton.Node.ActiveSelf = quest.RewardModel != null;
        // Without a reward the bubble stays uninitialised, and its button is hidden so that no tap
        // can reach it.
        if (quest.RewardModel != null) _rewardBubble.Init(quest.RewardModel, autoHide: true);
        _button.Clicked.Add(() => OnIconClick?.Invoke(this));
        _rewardButton.Clicked.Add(() =>
        {
            // Icons share a parent, so a neighbour could otherwise cover the bubble.
            Node.MoveToFront();
            _rewardBubble.Show();
        });
    }

    public void SetAffordable(bool isAffordable) => _isAffordable.ActiveSelf = isAffordable;

    /// <param name="place">In world coordinates. The icon stays on the screen.</param>
    public void SetPosition(Vector2 place) => UIElementSetter.CalcPosition(Node.Parent!.ToLocal(place), Node);

    public Tween Show() => Node.TweenScale(1, ShowTime).From(Vector2.Zero).WithEase(Ease.OutBack);
    /// <summary>
    /// Destroys the node at the end, so the owner must drop the icon from its list before its next
    /// update.
    /// </summary>
    public Tween Hide() => Node.TweenScale(0, HideTime).WithEase(Ease.InBack).OnComplete(Node.Destroy);
}
