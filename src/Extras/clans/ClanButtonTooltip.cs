using engine.scene;
using engine.ui.controls;

namespace clans;

/// <summary>Offers a single action for a row or message.</summary>
public sealed class ClanButtonTooltip : ClanTooltip
{
    [Bound] Button _button;
    Action? _action;

    /// <param name="target">The target of the bubble's tail.</param>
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
