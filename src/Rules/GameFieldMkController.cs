using match3.model;

namespace match3.rules;

/// <summary>
/// Tracks the one piece with cards that a level may contain: the next generator creates it, it cannot be hit while it falls, and its landing and
/// destruction are reported.
/// </summary>
public sealed class GameFieldMkController(IMainThreadQueue mainThread)
{
    public enum Status
    {
        /// <summary>The level has no such piece.</summary>
        None = 0,

        /// <summary>The next generator creates it.</summary>
        Activated = 1,

        /// <summary>The piece is on the board and still falls.</summary>
        Generated = 2,

        /// <summary>The piece rests and can be destroyed.</summary>
        Stoped = 3,

        Destroyed = 4,
    }

    /// <summary>A piece counts as resting after this many times the length of a first step without a new step.</summary>
    const float RestSteps = 1.5f;

    // Written by both the board's thread and the main thread.
    volatile Status _status;
    volatile int _index;

    GameFieldLogicCore? _controller;
    int _grade;

    /// <summary>Raised on the main thread with the piece's cell, and whether it was destroyed instead of only coming to rest.</summary>
    public event Action<int, bool>? ActivationResult;

    public Status MkStatus => _status;

    /// <summary>Last known cell of the piece.</summary>
    public int Index => _index;

    /// <summary>Begins a level. Listeners for the previous level's piece are dropped.</summary>
    public void Init(int grade)
    {
        _grade = grade;
        _controller = null;
        ActivationResult = null;
        _status = Status.None;
    }

    public void Activate() => _status = Status.Activated;

    /// <summary>Returns the piece if the generator should create it now; it waits for the end of the scripted sequence.</summary>
    public GameFieldChipData? GenerateChip(GameFieldLogicCore core, int index)
    {
        if (_status != Status.Activated || core.GeneratorsController.StartSequenceLeft(index)) return null;

        _controller = core;
        _status = Status.Generated;
        FallChipTo(index);
        return new GameFieldChipData(GameFieldChipData.TYPE.MK) { grade = _grade, additionalData = 1 };
    }

    /// <summary>Called whenever the piece falls or is swapped into another cell.</summary>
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
