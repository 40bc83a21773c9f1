using core;
using match3.control;
using match3.model;
using model.content;

namespace level.difficulty;

/// <summary>What an attempt gets beyond its level: another difficulty, a last chance, a piece with a card.</summary>
public sealed class GameFieldConfigurationController : BaseController, IPayForWin, IDisposable
{
    readonly MultiOnPrelose _multiOnPrelose = new();

    public Collections Collections { get; } = new();
    public Runtime Runtime { get; } = new();

    /// <summary>The control of the level that is open; null without one.</summary>
    internal static GameFieldLogicController? LogicController =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController;

    /// <summary>The player is about to make his first move.</summary>
    public void StartingGame()
    {
        if (LogicController is { } level) Runtime.StartingGame(level);
    }

    /// <summary>The cards that were on the board.</summary>
    public IEnumerable<IReward> GetRewardsForWin(LevelData level) => Collections.ReachedReward is { } cards ? [cards] : [];

    public void Dispose()
    {
        _multiOnPrelose.Dispose();
        Collections.Dispose();
    }
}
