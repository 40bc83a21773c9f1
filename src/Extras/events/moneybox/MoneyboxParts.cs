using System.Numerics;
using engine.scene;
using engine.tweens;

namespace events.moneybox;

/// <summary>The parts of the smaller windows pop in one after the other.</summary>
static class MoneyboxParts
{
    const float Step = 0.1f, Time = 0.25f;

    public static void PopIn(Sequence sequence, IEnumerable<Node> parts)
    {
        foreach (var (i, part) in parts.Index())
        {
            part.Scale = Vector2.Zero;
            sequence.Insert((i + 1) * Step, part.TweenScale(1, Time).WithEase(Ease.OutBack));
        }
    }
}
