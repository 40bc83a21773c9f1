using engine.scene;

namespace spares.hud;

/// <summary>The picture of a statue, next to its rewards.</summary>
public sealed class StatueStatuePresenter : Component
{
    public StatueStatuePresenter Clone(Node parent) => Node.Clone(parent).Require<StatueStatuePresenter>();
}
