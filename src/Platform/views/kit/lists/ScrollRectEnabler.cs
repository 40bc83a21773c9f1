using engine.scene;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>Allows a row to be scrolled if it is larger than its view.</summary>
public sealed class ScrollRectEnabler : Component
{
    [Bound] ScrollView _scrollView;

    protected override void OnLateUpdate() => _scrollView.Horizontal |= _scrollView.Content.Size.X > Node.Size.X;
}
