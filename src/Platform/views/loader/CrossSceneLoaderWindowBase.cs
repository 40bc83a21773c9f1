using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;

namespace views.loader;

/// <summary>A part of the loading screen that fades in over everything and out again.</summary>
public abstract class CrossSceneLoaderWindowBase : BaseUIController
{
    protected const float FadeTime = 0.15f;

    /// <summary>The parts appear one after the other.</summary>
    protected const float PictureDelay = 0.1f, TextDelay = 0.25f;

    [Bound] Label _loadingText;

    public override async Task Show()
    {
        Node.ActiveSelf = true;
        await base.Show();
    }

    public override async Task Hide()
    {
        await base.Hide();
        Node.ActiveSelf = false;
    }

    protected override void PrepareLinks()
    {
        CanvasGroup!.Alpha = 0;
        _loadingText.Alpha = 0;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        sequence.Insert(0, CanvasGroup!.TweenAlpha(1, FadeTime));
        sequence.Insert(TextDelay, _loadingText.TweenAlpha(1, FadeTime));
    }

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Insert(0, CanvasGroup!.TweenAlpha(0, FadeTime));
}
