using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>Hides the part of a new piece that is still inside its generator.</summary>
public sealed class GeneratorMask : Component, IDrawScope
{
    const float Half = GameFieldConfig.GAME_FIELD_CELL_SIZE / 2f, Far = 10000;

    readonly Clip _clip = new();
    float _edge;

    public GeneratorMask() => Enabled = false;

    /// <param name="height">Height of the cell that the piece falls into.</param>
    public void Begin(float height)
    {
        _edge = height + Half;
        Enabled = true;
    }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        _clip.Begin(scope.Clip);
        _clip.Cut(new Rect(-Far, _edge - 2 * Far, 2 * Far, 2 * Far), Node.Parent!.World);
        scope.Clip = _clip;
    }

    protected override void OnLateUpdate()
    {
        if (Node.LocalPosition.Y <= _edge - Half) Enabled = false;
    }
}
