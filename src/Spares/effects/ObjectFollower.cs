using engine.scene;

namespace spares.effects;

/// <summary>Keeps its element at the position of another one, wherever that is in the tree.</summary>
public sealed class ObjectFollower : Component
{
    Node? _followed;

    public void SetFollowObj(Node followed)
    {
        _followed = followed;
        Node.Position = followed.Position;
    }

    protected override void OnLateUpdate()
    {
        if (_followed is { Exists: true }) Node.Position = _followed.Position;
    }
}
