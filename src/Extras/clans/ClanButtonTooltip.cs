using engine.scene;
using engine.ui.controls;

namespace clans;

/// <summary>Offers one thing that the player can do about a row or a message.</summary>
public sealed class ClanButtonTooltip : ClanTooltip
{
    [Bound] Button _button;
    Action? _action;

    /// <param name="target">The bubble points at it.</param>
    /// <param name="action">Called when the player taps the button.</param>
    public void Open(Node target, Action action)
    {
        _action = action;
        OpenAt(target);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _button.Clicked.Add(() => _action?.Invoke());
    }
}
