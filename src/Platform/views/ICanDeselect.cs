using engine.ui.controls;

namespace views;

/// <summary>A panel on which the player deselects something by pressing the same button again.</summary>
public interface ICanDeselect
{
    /// <summary>Null if nothing is selected.</summary>
    Button? SelectedButton { get; }
}
