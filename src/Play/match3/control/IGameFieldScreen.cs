using match3.model;
using match3.view;
using match3.view.effects;

namespace match3.control;

/// <summary>The screen that a level is played on, as its control sees it. Main thread only, but for the effects.</summary>
public interface IGameFieldScreen
{
    /// <summary>Its routines may be built on any thread.</summary>
    VFXController? VfxController { get; }

    /// <inheritdoc cref="GameFieldGround.BuildBackgrounds"/>
    void BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount);

    /// <param name="delay">Seconds of game time.</param>
    void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type);

    /// <inheritdoc cref="UpdateCellBackground"/>
    void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay);

    /// <summary>The player can make a move: the tutorial may go on.</summary>
    void InvokeCheckTutorialNextStep();

    /// <summary>Shows the level anew, from its start.</summary>
    Task Restart();

    /// <summary>Celebrates that the goals are reached. One of the two is called when that is over.</summary>
    void ShowWinSplashWindow(Action onClose, Action onSkip);

    /// <summary>Takes the board out of sight when the last coin has been paid.</summary>
    void SeeOff(float duration);

    /// <summary>Gives the player what the level pays, and goes on from there.</summary>
    void WinGame();

    /// <summary>Tells the player that the moves are spent, and offers more.</summary>
    /// <param name="delay">Seconds before the offer.</param>
    Task LoseGame(float delay);
}
