using engine;
using engine.draw;
using engine.scene;
using match3.model;

namespace match3.view;

/// <summary>Hides the part of a new piece that has not come out of its generator yet.</summary>
public sealed class GeneratorMask : Component, IDrawScope
{
    const float Half = GameFieldConfig.GAME_FIELD_CELL_SIZE / 2f, Far = 10000;

    readonly Clip _clip = new();
    float _edge;

    public GeneratorMask() => Enabled = false;

    /// <param name="height">Of the cell into which the piece falls.</param>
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
