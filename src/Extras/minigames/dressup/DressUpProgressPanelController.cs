using engine.scene;
using views;

namespace minigames.dressup;

/// <summary>Shows the number of steps and how good the choices were.</summary>
public sealed class DressUpProgressPanelController : BaseUIController
{
    /// <summary>One for each step of the game, in order.</summary>
    [Bound] List<DressUpProgressStep> _steps;

    /// <param name="gameState">The results so far, by step.</param>
    public void Init(IReadOnlyDictionary<int, bool> gameState)
    {
        foreach (var (index, isCorrect) in gameState) UpdateProgress(index, isCorrect);
    }

    public void UpdateProgress(int index, bool isCorrect) => _steps[index].SetChoose(isCorrect);
}
