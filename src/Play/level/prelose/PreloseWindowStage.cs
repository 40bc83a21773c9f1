using engine.scene;
using engine.tweens;
using engine.ui;

namespace level.prelose;

/// <summary>One picture of what the player would lose.</summary>
public abstract class PreloseWindowStage : Component
{
    const float FadeTime = 0.1f;

    [Bound] CanvasGroup _canvasGroup;
    Sequence? _showing;

    /// <summary>Identifies the stage in statistics.</summary>
    public abstract int StageIndex { get; }

    /// <summary>Whether there is anything to show.</summary>
    public bool CanShow { get; protected set; } = true;

    public void Show()
    {
        Node.ActiveSelf = true;
        _showing = new Sequence().WithTarget(this).Insert(0.18, _canvasGroup.TweenAlpha(1, FadeTime));
        AddShowAnimation(_showing);
    }

    public void Hide()
    {
        _showing?.Kill();
        _canvasGroup.TweenAlpha(0, FadeTime).OnComplete(() => Node.ActiveSelf = false);
    }

    protected abstract void AddShowAnimation(Sequence sequence);
}
