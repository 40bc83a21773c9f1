using core;
using engine.scene;
using engine.text;

namespace spares.hud;

/// <summary>A statue's reward of unlimited lives, with their duration.</summary>
public sealed class StatueLiveRewardPresenter : Component
{
    [Bound] Label _reward;

    /// <inheritdoc cref="Init"/>
    public StatueLiveRewardPresenter Clone(Node parent, int count)
    {
        var copy = Node.Clone(parent).Require<StatueLiveRewardPresenter>();
        copy.Init(count);
        return copy;
    }

    /// <param name="count">Minutes.</param>
    public void Init(int count) => _reward.Text = TimeUtility.FormatMinutesToHoursOrMinutes(count);
}
