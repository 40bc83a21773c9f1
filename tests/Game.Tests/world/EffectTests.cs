/*
 * Checks weather effects and the loading of sprites in a restored territory. Effects are played
 * through the particle controller, which keeps finished ones as inactive children of the
 * "Particle" node and takes them up again later. Sprites are counted by use, and one that is no
 * longer needed is removed in a separate step. Content has to be registered before an effect or
 * sprite is asked for.
 */
using engine.particles;
using engine.scene;
using spares.world;
using world;
using static world.ParticleSystemType;

namespace tests.world;

public sealed class EffectTests : IDisposable
{
    readonly RestoredTerritory _lake = new();

    static ParticleSystemController Weather => RunningGame.System.GameController.ParticleSystemController;
    /// <summary>
    /// Reads the live children on each use, including inactive ones, so the effects kept for reuse
    /// are counted too.
    /// </summary>
    IEnumerable<Node> Effects => _lake.Game.Find("Particle")!.Children;

    public void Dispose() => _lake.Dispose();

    [Fact]
    public void Weather_passes_and_its_effects_are_reused()
    {
        foreach (var type in new[] { Snow_MapFX, Rain_Hard_MapFX }) _lake.Game.Content["core", type.ToString()] = AuthoredViews.Find(type.ToString());
        // This type has not been put into the content, so playing it gives null instead of an
        // error.
        Assert.Null(Play(Gold_Fly_IntFX));
        int ends = 0;
        var first = Play(Snow_MapFX, () => ends++);
        // The first effect is still busy, so a second one is created. After 2.1 seconds both
        // 2-second effects have ended, and both nodes are kept but inactive.
        var second = Play(Snow_MapFX, () => ends++);
        _lake.Wait(2.1f);
        Assert.Equal((2, 0, 2), (ends, Effects.Count(static effect => effect.ActiveSelf), Effects.Count()));
        // The third request takes one of the two finished effects; which one does not matter.
        Assert.Contains(Play(Snow_MapFX), new[] { first, second });

        var target = new Node("lake", _lake.Scene.Node) { LocalPosition = new(300, 40) };
        var rain = Weather.Play(new(0, 200), 1, Rain_Hard_MapFX, ParticleMovementType.Move, target, loop: true)!;
        // The move takes 1 second, so the rain has arrived at the target. Being a loop, it stays
        // active there until it is stopped by its type.
        _lake.Wait(1.1f);
        Assert.Equal(new(300, 40), rain.Node.Position);
        Assert.True(rain.IsActive);
        Weather.Stop(Rain_Hard_MapFX);
        Assert.False(rain.Node.ActiveSelf);
    }

    [Fact]
    public void A_sprite_stays_loaded_while_it_is_in_use()
    {
        _lake.Game.Content["", "moon"] = AuthoredViews.Sprite("moon");
        int arrivals = 0;
        AssetsController.Load("moon", _ => arrivals++);
        AssetsController.Load("moon", _ => arrivals++);
        // Two loads and one unload leave one use, so the sprite must still be available.
        AssetsController.Unload("moon");
        Assert.Equal((2, "moon"), (arrivals, AssetsController.GetSprite("moon")?.Name));
        // Giving up the last use only marks the sprite. UnloadWaitingAssets then removes it, both
        // from the controller and from the content in memory.
        AssetsController.NeedUnload("moon");
        AssetsController.UnloadWaitingAssets();
        Assert.Null(AssetsController.GetSprite("moon"));
        Assert.DoesNotContain("moon", _lake.Game.Content.InMemory);
    }

    /// <summary>
    /// Plays a 2-second effect that stays in one place. The result is null when the type has no
    /// content.
    /// </summary>
    static ParticleSystem? Play(ParticleSystemType type, Action? callback = null) =>
        Weather.Play(new(0, 300), 2, type, ParticleMovementType.Stay, callbackOnCompleted: callback);
}
