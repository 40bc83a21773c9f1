using match3.model;

namespace match3.rules;

/// <summary>
/// Follows the one collectible piece that a collection may put into a level: it comes from the next generator, cannot
/// be hit while it falls, and reports where it came to rest and when it was destroyed.
/// </summary>
public sealed class GameFieldMkController(IMainThreadQueue mainThread)
{
    public enum Status
    {
        /// <summary>The level has no such piece.</summary>
        None = 0,

        /// <summary>The next generator makes it.</summary>
        Activated = 1,

        /// <summary>The piece is on the board and still falls.</summary>
        Generated = 2,

        /// <summary>It rests and can be destroyed.</summary>
        Stoped = 3,

        Destroyed = 4,
    }

    /// <summary>A piece has come to rest when it has taken no step for this many times the length of a first step.</summary>
    const float RestSteps = 1.5f;

    // The board and the main thread both write them.
    volatile Status _status;
    volatile int _index;

    GameFieldLogicCore? _controller;
    int _grade;

    /// <summary>Raised on the main thread with the piece's cell, and whether it was destroyed or only came to rest.</summary>
    public event Action<int, bool>? ActivationResult;

    public Status MkStatus => _status;

    /// <summary>The cell the piece was last seen at.</summary>
    public int Index => _index;

    /// <summary>Begins a level. Whoever waited for the piece of the last one does so no longer.</summary>
    public void Init(int grade)
    {
        _grade = grade;
        _controller = null;
        ActivationResult = null;
        _status = Status.None;
    }

    public void Activate() => _status = Status.Activated;

    /// <summary>The piece, when the generator is to make it now; it waits for the end of the scripted sequence.</summary>
    public GameFieldChipData? GenerateChip(GameFieldLogicCore core, int index)
    {
        if (_status != Status.Activated || core.GeneratorsController.StartSequenceLeft(index)) return null;

        _controller = core;
        _status = Status.Generated;
        FallChipTo(index);
        return new GameFieldChipData(GameFieldChipData.TYPE.MK) { grade = _grade, additionalData = 1 };
    }

    public void FallChipTo(int index)
    {
        _index = index;
        if (_status != Status.Generated || _controller is not { } core) return;
        mainThread.ExecuteInUpdate(() =>
        {
            if (_index == index) StopChip();
        }, core.Fall.FirstStepDelay * RestSteps);
    }

    public void StopChip()
    {
        if (_status != Status.Generated) return;
        _status = Status.Stoped;
        _controller?.UnlockMkChip();
        _controller = null;
        ActivationResult?.Invoke(_index, false);
    }

    public void DestroyChip(int index)
    {
        _status = Status.Destroyed;
        mainThread.ExecuteInUpdate(() => ActivationResult?.Invoke(index, true));
    }
}
