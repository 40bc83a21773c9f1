using engine.scene;
using match3.view;
using spares.events;

namespace gallery.kit;

/// <summary>Shows the elements below in all their colours and states, and regularly activates one of them again.</summary>
sealed class SpareStates : Repeater
{
    const int Colors = 6, States = 3;

    [Bound] Node? _restarted;

    protected override void Show(int round)
    {
        foreach (var element in Node.AllBelow<ColoredElementBase>()) element.Modify((uint)(round % Colors) + 1);
        foreach (var indicator in Node.AllBelow<SkillEventProgressIndicator>()) indicator.Init((ProgressState)(round % States));
        _restarted?.ActiveSelf = false;
        _restarted?.ActiveSelf = true;
    }
}
