using engine.scene;
using views;

namespace spares.windows;

/// <summary>Lists a view's elements for tutorials, without additional code. Belongs on the root of the view.</summary>
public sealed class TutorialWindowHub : Component, ITutorialWindowTarget
{
    [Bound] Dictionary<string, Node> _tutorialObjects;

    public Node? GetTutorialElement(string elementName) => _tutorialObjects.GetValueOrDefault(elementName);
}

/// <summary>A view in which tutorials can only point at the whole.</summary>
public sealed class TutorialPanelElement : Component, ITutorialWindowTarget
{
    public Node? GetTutorialElement(string elementName) => Node;
}
