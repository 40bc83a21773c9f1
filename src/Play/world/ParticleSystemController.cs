/*
 * Keeps a pool of map effects that moves containers between an idle and a playing list. Play takes
 * an idle container of the type or instantiates one, starts it and registers it as playing. From
 * there a timer, the end of its movement or a call of Stop leads to GiveBack, which silences it
 * and makes it idle again. Membership in the playing list decides whether an effect may still be
 * returned.
 */
using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.particles;
using engine.scene;
using engine.tasks;
using engine.tweens;
using model.config;

namespace world;

/// <summary>Effects, named after their views. Those of the map can be played over the world.</summary>
public enum ParticleSystemType
{
    Gold_Trail_IntFX, Gold_Target_IntFX, Gold_Fly_IntFX, Cash_Trail_IntFX, Cash_Target_IntFX, Star_Trail_IntFX, Star_Fly_IntFX, Star_Target_IntFX,
    TreasureBox_IntFX, Life_Target_IntFX, Life_Trail_IntFX,
    /// <summary>
    /// Play compares with Rain_Light_MapFX, so effects of the map must stay behind it and others
    /// before it. The names also serve as prefab names.
    /// </summary>
    Rain_Light_MapFX, Rain_Hard_MapFX, Rain_Middle_MapFX, WaterSplash_Light_MapFX, WaterSplash_Hard_MapFX, WaterSplash_Middle_MapFX, Snow_MapFX, Storm_MapFX,
}

public enum ParticleMovementType { Move, Stay }

/// <summary>A picture for an effect, named after its view.</summary>
public enum SpriteForParticleType { Non, HardSpriteForParticle, LevelStar, HeartSpriteForParticle }

/// <summary>Plays the weather of the world, and reuses its effects.</summary>
public sealed class ParticleSystemController : BaseController, IDisposable
{
    const float SpriteFadeTime = 1;

    readonly Node _parentTransformForParticle = new("Particle", Engine.Current.Root);
    /// <summary>
    /// Idle effects in the first list, active ones in the second.
    /// </summary>
    readonly List<ParticleContainer> _particleContainers = [], _playingContainers = [];

    /// <param name="duration">Seconds that it stays, or takes to reach its target.</param>
    /// <param name="target">Target of a moving effect. Without one, it stays until <see cref="Stop"/>.</param>
    /// <param name="loop">Whether it continues at its target.</param>
    /// <returns>Null for an effect that does not belong to the map.</returns>
    public ParticleSystem? Play(
        Vector2 position, float duration, ParticleSystemType type, ParticleMovementType movement, Node? target = null, Action? callbackOnCompleted = null,
        SpriteForParticleType sprite = SpriteForParticleType.Non, bool loop = false)
    {
        // The type is checked first, so a rejected effect is neither loaded nor taken from the
        // pool.
        if (type < ParticleSystemType.Rain_Light_MapFX || Take(type) is not { } effect) return null;
        var node = effect.ParticleSystem.Node;
        node.Position = position;
        node.ActiveSelf = true;
        effect.ParticleSystem.Play();
        _playingContainers.Add(effect);
        if (sprite != SpriteForParticleType.Non) ShowSprite(sprite, node, duration).Forget();
        // Stay without loop ends by timer and ignores the target. Other combinations move if there
        // is a target, even Stay with loop. With no target either, neither duration nor callback
        // ends the effect. The target's position is read once, so the effect does not follow it
        // afterwards.
        if (movement == ParticleMovementType.Stay && !loop) GiveBackLater(effect, duration, callbackOnCompleted).Forget();
        else if (target != null) Move(effect, _parentTransformForParticle.ToLocal(target.Position), duration, callbackOnCompleted, loop);
        return effect.ParticleSystem;
    }

    /// <summary>Ends the first active effect of this type.</summary>
    public void Stop(ParticleSystemType type)
    {
        // Does not invoke the callback that was given to Play.
        if (_playingContainers.Find(playing => playing.ParticleSystemType == type) is { } effect) GiveBack(effect);
    }

    /// <summary>
    /// Emptying the playing list also makes a pending GiveBackLater return without its callback.
    /// </summary>
    public void Dispose()
    {
        _parentTransformForParticle.Destroy();
        _particleContainers.Clear();
        _playingContainers.Clear();
    }

    ParticleContainer? Take(ParticleSystemType type)
    {
        // Removed from the idle list at once, so that a second Play of this type gets another
        // instance.
        if (_particleContainers.Find(idle => idle.ParticleSystemType == type) is { } known)
        {
            _particleContainers.Remove(known);
            return known;
        }
        var system = SystemController.ResourceManager.InstantiatePrefabByName<ParticleSystem>(type.ToString(), ResourceGroup.core, _parentTransformForParticle);
        return system == null ? null : new ParticleContainer(type, system);
    }

    void Move(ParticleContainer effect, Vector2 end, float duration, Action? callback, bool loop)
    {
        var node = effect.ParticleSystem.Node;
        // Different easing per axis bends the path: after half the duration, X has covered 75% of
        // its way but Y only 25%. Both take equally long, so the completion of Y stands for the
        // whole movement.
        To.Value(() => node.LocalPosition.X, x => node.LocalPosition = node.LocalPosition with { X = x }, end.X, duration, node).WithEase(Ease.OutQuad);
        To.Value(() => node.LocalPosition.Y, y => node.LocalPosition = node.LocalPosition with { Y = y }, end.Y, duration, node)
            .WithEase(Ease.InQuad).OnComplete(() =>
            {
                // Runs while the effect is still active and listed as playing. A looping one stays
                // there until Stop.
                callback?.Invoke();
                if (!loop) GiveBack(effect);
            });
    }

    async Task GiveBackLater(ParticleContainer effect, float duration, Action? callback)
    {
        await Wait.Seconds(duration);
        // An effect that is no longer playing after the wait gets no callback.
        if (!_playingContainers.Contains(effect)) return;
        callback?.Invoke();
        GiveBack(effect);
    }

    void GiveBack(ParticleContainer effect)
    {
        // A second return does nothing; otherwise the container would be idle twice and could be
        // handed out to two callers.
        if (!_playingContainers.Remove(effect)) return;
        effect.ParticleSystem.Stop();
        effect.ParticleSystem.Clear();
        effect.ParticleSystem.Node.ActiveSelf = false;
        _particleContainers.Add(effect);
    }

    static async Task ShowSprite(SpriteForParticleType type, Node effect, float duration)
    {
        // The picture is a child of the effect. It stays for the duration, then fades for
        // SpriteFadeTime, so 3 seconds become about 4. It may be gone after the wait, hence the
        // check of Exists.
        if (SystemController.ResourceManager.InstantiateGameObject(type.ToString(), ResourceGroup.core, effect) is not { } shown) return;
        await Wait.Seconds(duration);
        if (shown.Exists && shown.GetBelow<WorldSprite>() is { } sprite) await sprite.TweenAlpha(0, SpriteFadeTime).Done;
        shown.Destroy();
    }

    sealed record ParticleContainer(ParticleSystemType ParticleSystemType, ParticleSystem ParticleSystem);
}
