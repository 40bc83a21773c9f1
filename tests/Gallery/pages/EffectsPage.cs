using engine;
using engine.scene;
using match3.model;
using static match3.model.GameFieldChipData;

namespace gallery.pages;

/// <summary>
/// Every special and every pair goes off, one after another; <c>./gallery effects obstacles</c> hits everything that can be
/// hit until nothing is left. A number begins further on.
/// </summary>
static class EffectsPage
{
    public static void Build(Node page)
    {
        var words = Engine.Current.Application.Arguments.Skip(1).ToList();
        int first = words.Count > 0 && int.TryParse(words[^1], out int number) ? number : 0;
        if (words.Contains("obstacles")) BoardPage.Open(page, "everything", () => new Wrecker { Next = first, Rest = 0.2f });
        else BoardPage.Open(page, "color", () => new Specials { Next = first });
    }

    sealed class Specials : BoardPlayer
    {
        static readonly TYPE[] Kinds = [TYPE.LINEAR, TYPE.BOMB, TYPE.FLY, TYPE.MULTI];

        /// <summary>The specials alone, then each with itself and those after it.</summary>
        static readonly (TYPE First, TYPE? Second)[] Scenes =
        [
            .. Kinds.Select(static kind => (kind, (TYPE?)null)),
            .. Kinds.SelectMany(static (kind, i) => Kinds[i..].Select(other => (kind, (TYPE?)other))),
        ];

        public int Next { get; set; }

        protected override void Move()
        {
            var (first, second) = Scenes[Next++ % Scenes.Length];
            if (Core.MovesCount < 2) Core.CheatMovesCount(50);
            int middle = Core.IndexedXYtoIndex(Core.FieldWidth / 2, Core.FieldHeight / 2);
            Put(middle, new GameFieldChipData(first));
            if (second is { } other) Put(middle + 1, new GameFieldChipData(other) { orientation = 1 });
            if (second == null && first != TYPE.MULTI) Core.TryActivateByTap(middle);
            else Core.TrySwap(middle, middle + 1);
        }

        void Put(int index, GameFieldChipData chip)
        {
            Core.Chips[index]!.SetData(chip.GetData());
            View.DestroyChip(index, 0, needAnimation: false);
            View.AddChip(index, chip.GetData(), 0, startup: true);
        }
    }

    sealed class Wrecker : BoardPlayer
    {
        public int Next { get; set; }

        protected override void Move()
        {
            for (int i = 0; i < Core.FieldArea; i++)
            {
                int index = (Next + i) % Core.FieldArea;
                if (!Core.CanAttack(index) || Core.Cells[index] is not { } cell) continue;
                bool isPlain = cell is { type: GameFieldCellData.TYPE.REGULAR, glassCounter: 0 } && !Core.IsCovered(index)
                    && Core.Chips[index] is null or { type: TYPE.COLOR, HasProtects: false };
                if (isPlain) continue;
                Next = index;
                Core.AttackOnTap(index);
                return;
            }
            base.Move();
        }
    }
}
