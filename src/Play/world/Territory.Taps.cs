/*
 * On a mouse press, turns the pointer's position into a point of the world and lets one building
 * part there answer.
 */
using engine;
using engine.scene;
using tutorial;
using views;
using world.buildings;

namespace world;

/// <summary>Lets buildings answer taps.</summary>
partial class Territory
{
    static bool CanTap =>
        Engine.Current.Pointer is { IsBlocked: false, Hovered: null } && !SystemController.ViewManager.IsShowingAnyWindow && !TutorialController.IsTutorialActive;

    protected override void OnUpdate()
    {
        if (!InputManager.GetMouseButtonDown(0) || !CanTap) return;
        var point = SystemController.CameraManager.MainCamera.ScreenToWorld(InputManager.mousePosition);
        // Where parts overlap, the one with the smallest WorldZ answers. MinBy gives null if there
        // is none.
        Node.AllBelow<BounceSelectBuilding>().Where(thing => thing.IsAt(point)).MinBy(static thing => thing.Node.WorldZ)?.AnswerTap();
    }
}
