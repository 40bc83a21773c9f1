using engine.scene;
using engine.ui;
using views;

namespace scenario;

/// <summary>Lies over or behind a scene that is played, and is gone with it.</summary>
public abstract class ScenarioUI : BaseViewCoreController
{
    [Bound] CanvasGroup _canvasGroup;

    protected CanvasGroup Group => _canvasGroup;

    public virtual void Show() => _canvasGroup.Interactable = true;

    public virtual void Hide()
    {
        _canvasGroup.Interactable = false;
        Node.Destroy();
    }
}
