using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Makes the sprite on its node, and everything below it, visible only inside or only outside of each <see cref="SpriteMask"/>.</summary>
public sealed class MaskedSprite : Component, IDrawScope
{
    readonly Clip _clip = new();

    [field: Bound] public bool IsVisibleOutside { get; set; }

    void IDrawScope.Enter(ref DrawScope scope) => SpriteMask.Apply(ref scope, _clip, Node.Require<WorldSprite>().SortingOrder, IsVisibleOutside);
}
