using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace bench;

/// <summary>What a busy board costs, for as long as it is not the board itself that is measured: 600 sprites in motion.</summary>
static class StandInScene
{
    const int Columns = 30, Rows = 20;

    public static void Build(Node parent)
    {
        for (int i = 0; i < Columns * Rows; i++)
        {
            var place = new Vector2(i % Columns - (Columns - 1) / 2f, i / Columns - (Rows - 1) / 2f) * new Vector2(62, 52);
            var node = new Node("Piece", parent) { LocalPosition = place };
            node.Add(new WorldSprite { Sprite = Pieces.Sprites[i * 7 % Pieces.Count], SortingOrder = i % 3 });
            float time = 0.4f + i % 7 * 0.05f;
            node.TweenLocal(place + new Vector2(0, 30), time).Looped(yoYo: true);
            node.TweenScale(0.8f, time).Looped(yoYo: true);
        }
    }
}
