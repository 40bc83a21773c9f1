using engine.scene;
using views;

namespace tutorial;

/// <summary>Tells tutorials the elements of a view that need no code for it. Stands on the view's outermost element.</summary>
public sealed class TutorialWindowHub : Component, ITutorialWindowTarget
{
    [Bound] Dictionary<string, Node> _tutorialObjects;

    public Node? GetTutorialElement(string elementName) => _tutorialObjects.GetValueOrDefault(elementName);
}

/// <summary>A view in which there is nothing to point at but itself.</summary>
public sealed class TutorialPanelElement : Component, ITutorialWindowTarget
{
    public Node? GetTutorialElement(string elementName) => Node;
}
