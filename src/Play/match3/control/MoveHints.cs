using match3.model;
using match3.rules.search;
using static match3.model.GameFieldChipData;
using BoosterType = model.content.boosters.TYPE;
using MoveType = match3.model.PossibleMoveData.MoveType;

namespace match3.control;

/// <summary>Shows possible moves to a player who hesitates. Callable from any thread.</summary>
public sealed class MoveHints(GameFieldLogicController game)
{
    const int MostHints = 3;

    readonly Lock _hintsLock = new();
    bool _hintsShown;

    /// <summary>Resets everything for a new attempt.</summary>
    internal void Reset() => _hintsShown = false;

    /// <summary>Shows the best moves until the player does something.</summary>
    public void ShowHints(IReadOnlyList<PossibleMoveResult> moves)
    {
        game.Log(1, $"ShowHints: {moves.Count}, was shown? {_hintsShown}");
        lock (_hintsLock)
        {
            if (_hintsShown || game.IsTutorialOn || game.InputController.ActivatedBooster != BoosterType.NONE) return;
            _hintsShown = true;
            // The search finds a pair of specials from both of its ends.
            var hints = moves.Select(static move => move.Parts.MinBy(HintMovePriority)!)
                .Where(static part => part.Type != MoveType.Merge || part.From < part.To)
                .OrderBy(HintMovePriority).Take(MostHints).ToArray();
            game.ExecuteInUpdate(() =>
            {
                // The player may have acted in the meantime.
                if (_hintsShown) game.View?.ShowHints(hints);
            });
        }
    }

    public void CancelHints()
    {
        game.Log(1, $"CancelHints: was shown? {_hintsShown}");
        lock (_hintsLock)
        {
            if (!_hintsShown) return;
            _hintsShown = false;
            game.ExecuteInUpdate(() => game.View?.CancelHints());
        }
    }

    /// <summary>Returns the priority of a move. The lowest is shown first.</summary>
    public static int HintMovePriority(PossibleMoveData move) => (move.Type, move.SpecType) switch
    {
        (MoveType.Merge, _) => SwapSpecialChipSearcher.GetSpecialLogic(move.SpecType, move.SpecType2) switch
        {
            SPEC_LOGIC.MULTI_MULTI => 0,
            SPEC_LOGIC.MULTI_BOMB => 1,
            SPEC_LOGIC.MULTI_LINE => 2,
            SPEC_LOGIC.MULTI_FLY => 3,
            SPEC_LOGIC.LINE_BOMB => 4,
            SPEC_LOGIC.BOMB_BOMB => 5,
            SPEC_LOGIC.BOMB_FLY => 6,
            SPEC_LOGIC.LINE_FLY => 7,
            SPEC_LOGIC.LINE_LINE => 8,
            _ => 9,
        },
        (MoveType.Match, _) => 40,
        (_, TYPE.MULTI) => 10,
        (_, TYPE.BOMB) => 11,
        (_, TYPE.LINEAR) => 12,
        _ => 13,
    };

    /// <summary>Lets the collectible piece wave if the last move can hit it.</summary>
    internal void SetMKHint(int index, bool isHintOn) => game.ExecuteInUpdate(() => game.View?.SetMKHint(index, isHintOn));
}
