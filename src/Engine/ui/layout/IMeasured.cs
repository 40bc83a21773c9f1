namespace engine.ui.layout;

/// <summary>
/// A component that knows how large its node should be: a text, a picture, a layout. Heights are asked for when the node
/// already has its width.
/// </summary>
public interface IMeasured
{
    float MinWidth => 0;
    float PreferredWidth { get; }
    float MinHeight => 0;
    float PreferredHeight { get; }
}
