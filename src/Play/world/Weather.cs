using System.Collections;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.tasks;

namespace world;

/// <summary>Brings occasional showers to its territory while the player is there, but not while something is restored, chosen or talked about.</summary>
public sealed class Weather : Component
{
    /// <summary>Seconds in which the last drops fall.</summary>
    const float Ending = 1.5f;

    [Bound] ParticleSystemType _kind;

    /// <summary>Effect of drops on water, if the territory has a place for it.</summary>
    [Bound] ParticleSystemType _splash = ParticleSystemType.WaterSplash_Light_MapFX;
    [Bound] Vector2? _water;

    /// <summary>Seconds between showers, and seconds that they last.</summary>
    [Bound] FloatRange _pause = new(100, 200), _length = new(20, 35);

    static ParticleSystemController Effects => Features.Get<ParticleSystemController>();

    /// <summary>Whether a window is open. Dialogues, choices and restorations are windows, too.</summary>
    static bool IsSomethingOpen => BaseController.SystemController.ViewManager.IsShowingAnyWindow;

    protected override void OnFirstFrame() => Run(ComeAndGo());

    protected override void OnDestroy()
    {
        Effects.Stop(_kind);
        if (_water != null) Effects.Stop(_splash);
    }

    IEnumerator ComeAndGo()
    {
        while (true)
        {
            yield return new Pause(Choose(_pause));
            while (IsSomethingOpen) yield return null;
            var suns = Node.GetAbove<Territory>()?.Node.AllBelow<Sunshine>() ?? [];
            suns.ForEach(static sun => sun.Cloud(true));
            var shower = Begin(_kind, Node.Position);
            var splashes = _water is { } water ? Begin(_splash, water) : null;
            double end = Engine.Current.Clock.Time + Choose(_length);
            while (Engine.Current.Clock.Time < end && !IsSomethingOpen) yield return null;
            suns.ForEach(static sun => sun.Cloud(false));
            shower?.Stop();
            splashes?.Stop();
            yield return new Pause(Ending);
            Effects.Stop(_kind);
            if (_water != null) Effects.Stop(_splash);
        }
    }

    static engine.particles.ParticleSystem? Begin(ParticleSystemType kind, Vector2 place) =>
        Effects.Play(place, 0, kind, ParticleMovementType.Stay, loop: true);

    static float Choose(FloatRange range) => range.At(Engine.Current.Random.NextSingle());
}
