using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace views;

/// <summary>Darkens everything behind the windows and blocks taps there.</summary>
public sealed class BlockingBackgroundController : BaseUIController
{
    /// <summary>Draws the backdrop below the interface, regardless of its parent.</summary>
    [Bound] Canvas _canvas;
    [Bound] Image _image;

    static ViewSettingsTemp Settings => ViewSettingsTemp.Current;

    public void SetCustomColor(Color color) => _image.Color = color;

    /// <summary>Darkens everything except one window or panel, until it has disappeared.</summary>
    public void HighlightUIController(BaseUIController window)
    {
        // Only as its sibling can the backdrop be directly behind the window.
        Node.SetParent(window.Node.Parent, keepWorldPlace: false);
        Node.MoveToFront();
        window.Node.MoveToFront();
        _canvas.Enabled = false;
        window.OnHide += ReturnDefaultSettings;
    }

    /// <summary>Puts the backdrop below the whole interface again.</summary>
    public void ReturnDefaultSettings()
    {
        if (Exists) _canvas.Enabled = true;
    }

    protected override void PrepareLinks()
    {
        CanvasGroup!.Alpha = 0;
        // Above the loading screen, it must keep its position among the windows.
        if (SystemController.LoaderController.IsShowed && Node.Parent != SystemController.ViewManager.Canvas) _canvas.Enabled = false;
    }

    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Insert(Settings.BACK_SHOW_DELAY, CanvasGroup!.TweenAlpha(1, Settings.BACK_SHOW_TIME).WithEase(Settings.BACK_SHOW_EASE));

    protected override void MakeHideAnimation(Sequence sequence) =>
        sequence.Insert(Settings.BACK_HIDE_DELAY, CanvasGroup!.TweenAlpha(0, Settings.BACK_HIDE_TIME).WithEase(Settings.BACK_HIDE_EASE));
}
