using engine.scene;
using engine.ui;
using views;

namespace scenario;

/// <summary>An overlay or background that is destroyed at the end of a scene.</summary>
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
