using spares.events;

namespace gallery.kit;

/// <summary>Shows and hides an element with its window animation.</summary>
sealed class FadingShow : Repeater
{
    protected override void Show(int round)
    {
        var view = Node.Require<EventHubWindowAnimationController>();
        if (round == 0) view.Init();
        if (round % 2 == 0) view.GetShowSequence();
        else view.GetHideSequence();
    }
}
