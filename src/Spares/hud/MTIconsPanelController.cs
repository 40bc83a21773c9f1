using engine.tweens;
using hud;

namespace spares.hud;

/// <summary>The icons of events during magic time. They swing in together from the right, and leave there.</summary>
public sealed class MTIconsPanelController : EventsIconsPanelController
{
    const float ShowDistance = 290, HiddenX = 1200, MoveTime = 0.3f;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        // Creates the icons, but skips their own animations.
        var icons = new Sequence();
        base.MakeShowAnimation(icons);
        icons.Complete();
        var place = Node.LocalPosition;
        sequence.Append(Node.TweenLocal(place, MoveTime).From(place with { X = place.X + ShowDistance }).WithEase(Ease.OutBack));
    }

    protected override void MakeHideAnimation(Sequence sequence) =>
        sequence.Append(Node.TweenLocal(Node.LocalPosition with { X = HiddenX }, MoveTime).WithEase(Ease.OutBack));
}
