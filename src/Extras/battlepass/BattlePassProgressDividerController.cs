using System.Numerics;
using engine.scene;
using engine.tweens;

namespace battlepass;

/// <summary>Separates the steps that the player has reached from the others. To move on, it folds up and unfolds again.</summary>
public sealed class BattlePassProgressDividerController : Component
{
    const float FoldTime = 0.4f;

    [Bound] Node _topLine, _bottomLine;

    public void PlayMinimize() => Fold(0, Ease.InBack);
    public void PlayMaximize() => Fold(1, Ease.OutBack);

    void Fold(float height, Ease ease)
    {
        foreach (var line in new[] { _topLine, _bottomLine }) line.TweenScale(new Vector2(1, height), FoldTime).WithEase(ease);
    }
}
