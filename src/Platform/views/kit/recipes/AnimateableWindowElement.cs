using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views.kit.recipes;

/// <summary>A part of a window that appears shortly after it.</summary>
public sealed class AnimateableWindowElement : Component
{
    const float Delay = 0.1f, Duration = 0.25f, StartScale = 0.7f;

    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    /// <summary>Hides it until the window appears.</summary>
    public void Init()
    {
        Node.Scale = new Vector2(StartScale);
        Group.Alpha = 0;
    }

    public void Show(Sequence sequence) => sequence
        .Insert(Delay, Node.TweenScale(1, Duration).WithEase(Ease.OutBack))
        .Insert(Delay, Group.TweenAlpha(1, Duration));
}
