using engine.scene;
using engine.skeletons;
using engine.tasks;
using model.config;
using views;

namespace spares.hud;

/// <summary>A logo that announces magic time, with confetti.</summary>
public sealed class Match3LevelLogoMagicTimeController : BaseUIController
{
    /// <summary>Seconds after the logo starts to appear.</summary>
    const float SecondAnimDelay = 0.5f, ConfettiDelay = 0.2f;

    [Bound] SkeletonView _logoAnimation;
    [Bound] Node _confettiVFX;

    /// <summary>Lets the logo appear and leave again. Completes when the confetti starts.</summary>
    public async Task PlayAnimation()
    {
        _logoAnimation.State.Add(0, "in", loops: false);
        _logoAnimation.State.Add(0, "out", loops: false, SecondAnimDelay);
        await Wait.Seconds(ConfettiDelay);
        if (Exists) _confettiVFX.ActiveSelf = true;
    }

    public void RemoveBlackBackground() => SystemController.ViewManager.Hide(UiPanel.BlockingBackground);

    /// <summary>Does nothing, because the logo needs no backdrop of its own.</summary>
    public void ShowBlackBackground() { }
}
