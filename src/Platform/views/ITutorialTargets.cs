using System.Numerics;
using engine.scene;

namespace views;

/// <summary>A view whose parts tutorials point at by name.</summary>
public interface ITutorialWindowTarget
{
    /// <summary>Null for a name that it does not know.</summary>
    Node? GetTutorialElement(string elementName);
}

/// <summary>A scene whose places tutorials point at by name.</summary>
public interface ITutorialSceneTarget
{
    /// <summary>Where in the world, and how much larger than usual; null for a name that it does not know.</summary>
    (Vector2 Place, float Scale)? GetTutorialPos(string elementName);
}
