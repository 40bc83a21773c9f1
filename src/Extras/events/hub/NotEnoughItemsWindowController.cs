using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using level;
using views;
using views.kit.recipes;

namespace events.hub;

/// <summary>Shows that the player cannot afford something in the scene of an event, and leads to its levels.</summary>
public sealed class NotEnoughItemsWindowController : BaseUIController
{
    const float AnimationDelay = 0.2f;

    [Bound] Button _playButton, _closeButton;
    [Bound] NotEnoughWindowAnimation _animation;

    protected override void PrepareLinks()
    {
        _playButton.Clicked.Add(static () => Features.Get<StartPlayController>().TryStartMatch3().Forget());
        _closeButton.Clicked.Add(Close);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _animation.MakeShowAnimation(sequence, AnimationDelay);
    }
}
