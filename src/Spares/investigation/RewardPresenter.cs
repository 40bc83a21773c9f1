/*
 * Shows a reward's sprite and amount, and serves as its own template: Clone copies the node under
 * a parent and fills the copy through Init.
 */
using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;
using model.content;

namespace spares.investigation;

/// <summary>The reward for one question of an investigation.</summary>
public sealed class RewardPresenter : Component
{
    [Bound] Image _icon;
    [Bound] Label _reward;

    public RewardPresenter Clone(Node parent, Sprite? sprite, MoneyRewardItem reward)
    {
        var copy = Node.Clone(parent).Require<RewardPresenter>();
        // Activates the copy explicitly, so the template itself can stay inactive in the scene.
        copy.Node.ActiveSelf = true;
        copy.Init(sprite, reward);
        return copy;
    }

    public void Init(Sprite? sprite, MoneyRewardItem reward)
    {
        _icon.Sprite = sprite;
        _reward.Text = reward.Value.ToString(CultureInfo.InvariantCulture);
    }
}
