using System.Numerics;
using engine;
using engine.scene;

namespace gallery.kit;

/// <summary>Changes the width of the element below.</summary>
sealed class Breathing : Component
{
    protected override void OnUpdate()
    {
        float wave = MathF.Sin((float)Engine.Current.Clock.Time * 1.6f);
        Node.Children[0].Size = new Vector2(250 + 90 * wave, 120 - 30 * wave);
    }
}
