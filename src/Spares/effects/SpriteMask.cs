using engine;
using engine.draw;
using engine.scene;
using model.config;

namespace spares.effects;

/// <summary>
/// Makes the sprite on its node a mask for every <see cref="MaskedSprite"/>, optionally only within a range of sorting orders. The sprite itself is not
/// shown.
/// </summary>
public sealed class SpriteMask : Component, IShapeModifier
{
    static readonly PerGame<List<SpriteMask>> Active = new(static () => []);

    [field: Bound] public int BackOrder { get; set; } = int.MinValue;
    [field: Bound] public int FrontOrder { get; set; } = int.MaxValue;

    public WorldSprite Shape => Node.Require<WorldSprite>();

    /// <summary>Reduces what is visible to the masks of a sorting order, or to everything outside them.</summary>
    /// <param name="clip">Belongs to the caller, and is reused in every frame.</param>
    public static void Apply(ref DrawScope scope, Clip clip, int order, bool isInverted)
    {
        clip.Begin(scope.Clip);
        var masks = Active.Value.Where(mask => order >= mask.BackOrder && order <= mask.FrontOrder).Select(static mask => mask.Shape);
        clip.Cut(Engine.Current.Renderer.DrawMasks([.. masks]), isInverted);
        scope.Clip = clip;
    }

    void IShapeModifier.Modify(Graphic graphic, Span<Vertex> corners)
    {
        foreach (ref var corner in corners) corner.Color = 0;
    }

    protected override void OnEnable()
    {
        Active.Value.Add(this);
        Shape.MarkStale();
    }

    protected override void OnDisable()
    {
        Active.Value.Remove(this);
        Shape.MarkStale();
    }
}
