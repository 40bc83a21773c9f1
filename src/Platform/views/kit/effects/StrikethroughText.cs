using engine.scene;
using engine.text;
using engine.ui.layout;

namespace views.kit.effects;

/// <summary>An old price that is crossed out. The line is as wide as the text.</summary>
public sealed class StrikethroughText : Component
{
    [Bound] Label _label;

    public void SetText(string text)
    {
        _label.Text = text;
        LayoutStage.Rebuild(Node);
    }
}
