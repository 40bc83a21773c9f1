using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using static views.ViewSettingsTemp;

namespace views;

/// <summary>Darkens what lies behind the windows and keeps taps from it.</summary>
public sealed class BlockingBackgroundController : BaseUIController
{
    /// <summary>Has the backdrop drawn below the interface, wherever it hangs.</summary>
    [Bound] Canvas _canvas;
    [Bound] Image _image;

    public void SetCustomColor(Color color) => _image.Color = color;

    protected override void PrepareLinks()
    {
        CanvasGroup!.Alpha = 0;
        // Among the windows above the loading screen it has to keep its place in the tree.
        if (SystemController.LoaderController.IsShowed && Node.Parent != SystemController.ViewManager.Canvas) _canvas.Enabled = false;
    }

    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Insert(BACK_SHOW_DELAY, CanvasGroup!.TweenAlpha(1, BACK_SHOW_TIME).WithEase(BACK_SHOW_EASE));

    protected override void MakeHideAnimation(Sequence sequence) =>
        sequence.Insert(BACK_HIDE_DELAY, CanvasGroup!.TweenAlpha(0, BACK_HIDE_TIME).WithEase(BACK_HIDE_EASE));
}
