/*
 * Opens a board with one of two bots, chosen by the command line. Specials alternates between
 * placing one or two special chips in the middle of the board and setting them off, and goes
 * through a fixed list of scenes. Wrecker searches the board for a cell that still has something
 * to hit and attacks it. In both, Next holds the progress and can start from a given number.
 */
using engine;
using engine.scene;
using match3.control;
using match3.model;
using match3.rules;
using match3.rules.board;
using samples;
using static match3.model.GameFieldChipData;

namespace gallery.pages;

/// <summary>
/// Activates every special and every pair, one by one. <c>./gallery effects obstacles</c> hits everything that can be hit until nothing is left. A
/// number skips to a later one.
/// </summary>
static class EffectsPage
{
    public static void Build(Node page)
    {
        var words = Engine.Current.Application.Arguments.Skip(1).ToList();
        // The last word counts as the start if it is a number; otherwise the start is 0.
        int first = words.Count > 0 && int.TryParse(words[^1], out int number) ? number : 0;
        if (words.Contains("obstacles")) BoardPage.Open(page, "everything", new Wrecker { Next = first, Rest = 12, IsTireless = true });
        else BoardPage.Open(page, "specials", new Specials { Next = first, IsTireless = true });
    }

    sealed class Specials : LevelBot
    {
        static readonly TYPE[] Kinds = [TYPE.LINEAR, TYPE.BOMB, TYPE.FLY, TYPE.MULTI];

        /// <summary>The specials alone, then each combined with itself and the following ones.</summary>
        static readonly (TYPE First, TYPE? Second)[] Scenes =
        [
            .. Kinds.Select(static kind => (kind, (TYPE?)null)),
            .. Kinds.SelectMany(static (kind, i) => Kinds[i..].Select(other => (kind, (TYPE?)other))),
        ];

        /// <summary>
        /// True between the turn that places a scene's chips and the turn that activates them. Next
        /// moves on in the second turn, so both see the same scene.
        /// </summary>
        bool _isSet;

        public int Next { get; set; }

        protected override void Play(GameFieldComponentController field)
        {
            var (control, core) = (field.LogicController, field.LogicController.LogicCore);
            var (first, second) = Scenes[Next % Scenes.Length];
            int middle = core.IndexedXYtoIndex(core.FieldWidth / 2, core.FieldHeight / 2);
            _isSet = !_isSet;
            if (_isSet)
            {
                control.PlaceBooster(middle, new GameFieldChipData(first).GetData(), withoutAppearAnimation: true);
                if (second is { } other)
                    control.PlaceBooster(middle + 1, new GameFieldChipData(other) { orientation = 1 }.GetData(), withoutAppearAnimation: true);
                return;
            }
            Next++;
            // A single MULTI is swapped with the chip to its right instead of being tapped, as are
            // all pairs.
            if (second == null && first != TYPE.MULTI) core.TryActivateByTap(middle);
            else core.TrySwap(middle, middle + 1);
        }
    }

    sealed class Wrecker : LevelBot
    {
        public int Next { get; set; }

        protected override void Play(GameFieldComponentController field)
        {
            var core = field.LogicController.LogicCore;
            for (int i = 0; i < core.FieldArea; i++)
            {
                // Goes once round the board from the last target: with Next = 5 and 81 cells, the
                // order is 5 to 80, then 0 to 4.
                int index = (Next + i) % core.FieldArea;
                if (!core.CanAttack(index) || core.Cells[index] is not { } cell) continue;
                // Plain means a regular cell without glass or cover that is empty or holds an
                // unprotected colour chip.
                bool isPlain = cell is { type: GameFieldCellData.TYPE.REGULAR, glassCounter: 0 } && !core.IsCovered(index)
                    && core.Chips[index] is null or { type: TYPE.COLOR, HasProtects: false };
                if (isPlain) continue;
                // Stays on this cell instead of the one after it, so it is hit again on later
                // turns until it is plain or cannot be attacked.
                Next = index;
                core.AttackOnTap(index);
                return;
            }
            // Reached when nothing is left to hit; the usual bot then makes the move.
            base.Play(field);
        }
    }
}
