using core;
using engine.scene;
using engine.text;
using model.config;

namespace level;

/// <summary>The icon of an event whose points are multiplied in the next level.</summary>
/// <param name="MultiplyRewardName">Name of the view. The first text in it shows the factor.</param>
public sealed record MultiplyRewardItem(string MultiplyRewardName, ResourceGroup ResourceGroup)
{
    public void Show(Node parent, string factor) =>
        BaseController.SystemController.ResourceManager.InstantiateGameObject(MultiplyRewardName, ResourceGroup, parent)?.GetBelow<Label>()?.Text = factor;
}

/// <summary>An event whose points are multiplied by hard levels and multipliers.</summary>
public interface IHaveMultiplyRewards
{
    /// <summary>Whether players compete for the points. The sticker prefers such events.</summary>
    bool IsCompetition => false;

    /// <summary>Returns null if there is nothing to multiply.</summary>
    MultiplyRewardItem? GetMultiplyRewardItem();
}
