/*
 * Fades a window in and out through its CanvasGroup, and keeps its element active only from Show
 * until Hide has finished.
 */
using engine.tweens;
using engine.ui;

namespace views.loader;

/// <summary>What the player sees while a scene loads.</summary>
public abstract class CrossSceneLoaderWindowBase : BaseUIController
{
    protected const float FadeTime = 0.15f;

    public override async Task Show()
    {
        Node.ActiveSelf = true;
        await base.Show();
    }

    public override async Task Hide()
    {
        // Deactivating comes last, so that the element stays active during the fade.
        await base.Hide();
        Node.ActiveSelf = false;
    }

    /// <summary>
    /// Starts transparent, so that the show animation can fade from 0 to 1.
    /// </summary>
    protected override void PrepareLinks() => CanvasGroup!.Alpha = 0;

    protected override void MakeShowAnimation(Sequence sequence) => sequence.Insert(0, CanvasGroup!.TweenAlpha(1, FadeTime));

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));
}
