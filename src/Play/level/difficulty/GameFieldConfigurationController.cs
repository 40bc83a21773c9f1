using core;
using match3.control;
using match3.model;
using model.content;

namespace level.difficulty;

/// <summary>Manages what an attempt gets in addition to its level: another difficulty, a last chance, a piece with a card.</summary>
public sealed class GameFieldConfigurationController : BaseController, IPayForWin, IDisposable
{
    readonly MultiOnPrelose _multiOnPrelose = new();

    public Collections Collections { get; } = new();
    public Runtime Runtime { get; } = new();

    /// <summary>The controller of the open level, or null.</summary>
    internal static GameFieldLogicController? LogicController =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController;

    /// <summary>Called before the first move.</summary>
    public void StartingGame()
    {
        if (LogicController is { } level) Runtime.StartingGame(level);
    }

    /// <summary>Returns the cards that the player has found on the board.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) => Collections.ReachedReward is { } cards ? [cards] : [];

    public void Dispose()
    {
        _multiOnPrelose.Dispose();
        Collections.Dispose();
    }
}
