using engine.scene;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>Lets a row be scrolled once it has outgrown its view.</summary>
public sealed class ScrollRectEnabler : Component
{
    [Bound] ScrollView _scrollView;

    protected override void OnLateUpdate() => _scrollView.Horizontal |= _scrollView.Content.Size.X > Node.Size.X;
}
