using System.Numerics;
using engine.scene;

namespace views;

/// <summary>A view whose elements can be found by name for tutorials.</summary>
public interface ITutorialWindowTarget
{
    /// <summary>Returns null for an unknown name.</summary>
    Node? GetTutorialElement(string elementName);
}

/// <summary>A scene whose places can be found by name for tutorials.</summary>
public interface ITutorialSceneTarget
{
    /// <summary>Returns the position in the world and the scale; null for an unknown name.</summary>
    (Vector2 Place, float Scale)? GetTutorialPos(string elementName);
}
