using engine.scene;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>Lets a row be scrolled once it has outgrown its view.</summary>
public sealed class ScrollRectEnabler : Component
{
    ScrollView? _scrollRect;

    protected override void OnLateUpdate()
    {
        _scrollRect ??= Node.Require<ScrollView>();
        _scrollRect.Horizontal |= _scrollRect.Content.Size.X > Node.Size.X;
    }
}
