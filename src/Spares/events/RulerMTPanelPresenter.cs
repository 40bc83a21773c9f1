using engine.scene;
using views.kit.recipes;

namespace spares.events;

/// <summary>Announces a reached pinata, or the last one.</summary>
public sealed class RulerMTPanelPresenter : EventMTPanelPresenter
{
    [Bound] TweenAnimation _finalTextAnim;

    public void ShowFinalText()
    {
        _finalTextAnim.Node.ActiveSelf = true;
        _finalTextAnim.Restart();
    }
}
