using core;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using level;
using views;
using views.kit.recipes;

namespace events.hub;

/// <summary>Something in the place of an event costs more than the player has. Levels bring it.</summary>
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
