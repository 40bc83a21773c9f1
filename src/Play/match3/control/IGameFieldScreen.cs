using match3.model;
using match3.view;
using match3.view.effects;

namespace match3.control;

/// <summary>The screen of a level, as seen by its controller. Main thread only, except for the effects.</summary>
public interface IGameFieldScreen
{
    /// <summary>Its routines can be created on any thread.</summary>
    VFXController? VfxController { get; }

    /// <inheritdoc cref="GameFieldGround.BuildBackgrounds"/>
    void BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount);

    /// <param name="delay">Seconds of game time.</param>
    void UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type);

    /// <inheritdoc cref="UpdateCellBackground"/>
    void DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay);

    /// <summary>Called when the player can make a move, so that the tutorial can continue.</summary>
    void InvokeCheckTutorialNextStep();

    /// <summary>Restarts the level.</summary>
    Task Restart();

    /// <summary>Called as soon as the last goal is reached, while pieces are still moving.</summary>
    void NoteWin();

    /// <summary>Celebrates that the goals are reached, then calls one of the two actions.</summary>
    void ShowWinSplashWindow(Action onClose, Action onSkip);

    /// <summary>Moves the board out of view after the last coin has been paid.</summary>
    void SeeOff(float duration);

    /// <summary>Gives the player the level's reward, and leads on.</summary>
    void WinGame();

    /// <summary>Shows that no moves are left, and offers more.</summary>
    /// <param name="delay">Seconds before the offer.</param>
    Task LoseGame(float delay);
}
