/*
 * Fills a node with a load like that of a board, without needing content. Build creates everything
 * at once from Pieces, StandInFont and the fountain of EffectsBenchmark; afterwards tweens and
 * Counter keep it changing while the engine steps.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;

namespace bench;

/// <summary>What a busy board costs, until the board itself is measured: 600 sprites in motion, 40 texts, 300 sparks.</summary>
static class StandInScene
{
    const int Columns = 30, Rows = 20, Texts = 40, CountingTexts = 5, Sparks = 300;

    public static void Build(Node parent)
    {
        for (int i = 0; i < Columns * Rows; i++) AddPiece(parent, i);
        new Node("Sparks", parent).Add(EffectsBenchmark.Fountain(Sparks));
        var font = StandInFont.Create();
        var outlined = new TextMaterial("Outlined") { Outline = Color.Black, OutlineWidth = 0.08f, Shadow = Color.Black, ShadowOffset = new Vector2(0, -0.05f) };
        for (int i = 0; i < Texts; i++)
        {
            // Eight columns and five rows around the middle: x from -805 to 805, y from -400 to
            // 400.
            var place = new Vector2(i % 8 * 230 - 805, i / 8 * 200 - 400);
            var node = new Node("Text", parent) { LocalPosition = place, Size = new Vector2(220, 60), Z = -1 };
            var label = node.Add(new Label { Font = font, Material = outlined, Size = 36, Text = $"Text {i}", SortingOrder = 20 });
            if (i < CountingTexts) node.Add(new Counter(label));
        }
    }

    static void AddPiece(Node parent, int index)
    {
        // Half the grid is subtracted to center it, which puts x between -899 and 899.
        var place = new Vector2(index % Columns - (Columns - 1) / 2f, index / Columns - (Rows - 1) / 2f) * new Vector2(62, 52);
        var node = new Node("Piece", parent) { LocalPosition = place };
        // 7 and 8 share no factor, so eight neighbors in a row show all eight pieces.
        node.Add(new WorldSprite { Sprite = Pieces.Sprites[index * 7 % Pieces.Count], SortingOrder = index % 3 });
        // Seven durations from 0.4 to 0.7 seconds keep the pieces out of step.
        float time = 0.4f + index % 7 * 0.05f;
        node.TweenLocal(place + new Vector2(0, 30), time).Looped(yoYo: true);
        node.TweenScale(0.8f, time).Looped(yoYo: true);
    }

    /// <summary>A score that runs up: a new text six times a second.</summary>
    sealed class Counter(Label label) : Component
    {
        protected override void OnUpdate()
        {
            long frame = Engine.Current.Clock.Frame;
            // Frame 120 shows 1200; on frames between the tens the text stays untouched.
            if (frame % 10 == 0) label.Text = $"{frame * 10}";
        }
    }
}
