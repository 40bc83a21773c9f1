using engine.scene;
using views;

namespace minigames.dressup;

/// <summary>How far the character is dressed, and how well.</summary>
public sealed class DressUpProgressPanelController : BaseUIController
{
    /// <summary>One for each step of the game, in their order.</summary>
    [Bound] List<DressUpProgressStep> _steps;

    /// <param name="gameState">The answers so far by their steps.</param>
    public void Init(IReadOnlyDictionary<int, bool> gameState)
    {
        foreach (var (index, isCorrect) in gameState) UpdateProgress(index, isCorrect);
    }

    public void UpdateProgress(int index, bool isCorrect) => _steps[index].SetChoose(isCorrect);
}
