using System.Numerics;
using engine.scene;
using engine.tweens;

namespace events.moneybox;

/// <summary>Lets the elements of the smaller windows appear one by one.</summary>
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
