using engine.scene;
using views.kit.recipes;

namespace events.ruler;

/// <summary>Tells of a pinata that was reached, and of the last one.</summary>
public sealed class RulerMTPanelPresenter : EventMTPanelPresenter
{
    [Bound] TweenAnimation _finalTextAnim;

    public void ShowFinalText()
    {
        _finalTextAnim.Node.ActiveSelf = true;
        _finalTextAnim.Restart();
    }
}
