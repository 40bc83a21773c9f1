namespace engine.ui.layout;

/// <summary>
/// A component that knows the size its node should have: a text, a picture, a layout. The width is already set when the height is requested.
/// </summary>
public interface IMeasured
{
    float MinWidth => 0;
    float PreferredWidth { get; }
    float MinHeight => 0;
    float PreferredHeight { get; }
}
