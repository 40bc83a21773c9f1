/*
 * Plays the given moves in an endless loop: a pause, a frame around some of them, then the
 * movement of the pieces. ShowHints replaces any running loop, and CancelHints stops it and undoes
 * what is visible. The loop and CancelHints share CurrentHint, which is null until the first pause
 * is over.
 */
using engine.tasks;
using match3.model;
using static match3.model.GameFieldGeometricUtil;
using MoveType = match3.model.PossibleMoveData.MoveType;

namespace match3.view;

/// <summary>Shows possible moves one by one while nothing else happens.</summary>
partial class GameFieldViewController
{
    /// <summary>
    /// Seconds from the frame to the movement, and from there to the next pause. A hint stays on
    /// through that pause as well.
    /// </summary>
    const float FrameLead = 0.2f, HintLength = 2.7f;

    CancellationTokenSource? _hintCancelation;

    /// <summary>The move that is currently shown.</summary>
    public PossibleMoveData? CurrentHint { get; private set; }

    public void ShowHints(IReadOnlyList<PossibleMoveData> hints)
    {
        if (_disposed) return;
        CancelHints();
        // The loop works on a copy, so later changes of the caller's list don't reach it. An empty
        // list starts no loop, which would fail at its first move.
        if (hints.Count > 0) ShowHintsInTurn([.. hints], (_hintCancelation = new CancellationTokenSource()).Token).Forget();
    }

    public void CancelHints()
    {
        // Dispose must therefore call this before it sets the flag, or the loop would go on.
        if (_disposed) return;
        _hintCancelation?.Cancel();
        _hintCancelation = null;
        if (CurrentHint is not { } hint) return;
        CurrentHint = null;
        _effects?.HideSfFrame();
        CancelHint(hint);
    }

    async Task ShowHintsInTurn(PossibleMoveData[] hints, CancellationToken cancel)
    {
        // The loop has no exit of its own. Cancellation reaches it only through the token in the
        // waits.
        for (int i = 0; ; i = (i + 1) % hints.Length)
        {
            await Wait.Seconds(GameFieldConfig.NEXT_HINT_TIME, cancel);
            if (CurrentHint != null) CancelHint(CurrentHint);
            CurrentHint = hints[i];
            ShowFrame(hints[i]);
            await Wait.Seconds(FrameLead, cancel);
            ShowHint(hints[i]);
            await Wait.Seconds(HintLength, cancel);
        }
    }

    /// <summary>Frames moves that create or join specials.</summary>
    void ShowFrame(PossibleMoveData hint)
    {
        // Activate and Merge both need two different cells here, so a piece that is activated in
        // place gets no frame.
        List<int>? cells = hint.Type == MoveType.Create ? [.. hint.Match]
            : hint.Type is MoveType.Activate or MoveType.Merge && hint.From != hint.To ? [hint.From, hint.To]
            : null;
        if (cells != null && _effects != null) _mainThread?.ExecuteCoroutine(_effects.ShowSfFrame(cells, 0));
    }

    void ShowHint(PossibleMoveData hint)
    {
        var (from, to) = (ChipAt(hint.From), ChipAt(hint.To));
        if (hint.From == hint.To)
        {
            from?.ShowSingleHint();
            return;
        }
        var direction = DirectionToVector(GetDirection(hint.From, hint.To));
        from?.ShowHint();
        from?.ShowSwapHint(direction);
        // In a merge both pieces lean towards each other. Otherwise only the first one leans, and
        // the rest of the match is highlighted without the piece at the target.
        if (hint.Type == MoveType.Merge)
        {
            to?.ShowSwapHint(-direction);
            to?.ShowHint();
        }
        else
            foreach (int index in hint.Match)
                if (index != hint.To && index != hint.From) ChipAt(index)?.ShowHint();
    }

    void CancelHint(PossibleMoveData hint)
    {
        ChipAt(hint.From)?.CancelHint();
        ChipAt(hint.To)?.CancelHint();
        foreach (int index in hint.Match) ChipAt(index)?.CancelHint();
    }
}
