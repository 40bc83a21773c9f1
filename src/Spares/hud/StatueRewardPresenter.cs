/*
 * Writes an amount with an x before it, such as "x5" for 5, and makes copies of its node that are
 * filled before they are returned.
 */
using System.Globalization;
using engine.scene;
using engine.text;

namespace spares.hud;

/// <summary>A statue's reward with its amount.</summary>
public sealed class StatueRewardPresenter : Component
{
    [Bound] Label _reward;

    public StatueRewardPresenter Clone(Node parent, int count)
    {
        var copy = Node.Clone(parent).Require<StatueRewardPresenter>();
        copy.Init(count);
        return copy;
    }

    public void Init(int count) => _reward.Text = string.Create(CultureInfo.InvariantCulture, $"x{count}");
}
