/*
 * Wires a button to a scene switch and decides its visibility once, when the links are prepared.
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using model.config;
using views;

namespace spares.events;

/// <summary>Opens the travelling kitchen. Hidden in the kitchen itself.</summary>
public sealed class FoodButtonController : BaseUIController
{
    [Bound] Button _button;

    protected override void PrepareLinks()
    {
        Node.ActiveSelf = SystemController.ViewManager.CurrentScene != Scene.WorldEventFood;
        // The click handler does not wait for the switch to finish.
        _button.Clicked.Add(static () => SystemController.ViewManager.SwitchSceneAsync(Scene.WorldEventFood).Forget());
    }
}
