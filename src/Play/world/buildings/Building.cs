using System.Collections;
using System.Numerics;
using core;
using engine.animation.elements;
using engine.tasks;
using model.config;
using model.content;
using sound;
using views;

namespace world.buildings;

/// <summary>An object in a territory. It appears, plays one of its idle animations, and can disappear again.</summary>
public sealed class Building : BaseViewCoreController
{
    const float BounceTime = 0.2f;

    AnimationObject[]? _skeleton;

    /// <summary>The names are also those of the animations.</summary>
    public enum AnimationName
    {
        /// <summary>Played once, when the building appears, disappears or changes its look.</summary>
        animation,

        /// <summary>Loops while the building is finished.</summary>
        idle,
    }

    public BuildingModel Model { get; private set; } = null!;

    AnimationObject[] Skeleton => _skeleton ??= FindObjects();

    public void Init(BuildingModel model)
    {
        Model = model;
        Node.LocalPosition = new Vector2(model.Position.X, model.Position.Y);
        Node.Z = model.Position.Z;
        if (model.MoverModel is { } mover) Node.Add<BuildingMover>().Construct(mover);
    }

    /// <summary>Places the building. If it appears with an animation, it ends in its first idle animation.</summary>
    public IEnumerator Setup(bool playInstantiateAnimation, int idleIndex)
    {
        if (!playInstantiateAnimation)
        {
            PlayAll(AnimationName.idle, loop: true, idleIndex);
            yield break;
        }
        if (Skeleton.Length == 0) yield break;
        float time = GetMaxAnimationTime();
        SoundManager.Play(AudioClipType.window_open);
        foreach (var part in Skeleton) Run(PlayTransition(part, 0));
        yield return new Pause(time);
    }

    /// <param name="index">Number of the idle animation.</param>
    /// <param name="transition">Whether to play the animation between the two.</param>
    public IEnumerator UpdateIdle(int index, bool transition)
    {
        if (transition) return CoroutineHelper.WaitAll([.. Skeleton.Select(part => Run(PlayTransition(part, index)))]);
        PlayAll(AnimationName.idle, loop: true, index);
        return Enumerable.Empty<object>().GetEnumerator();
    }

    /// <summary>Moves briefly to attract attention.</summary>
    public IEnumerator Bounce()
    {
        bool bounces = false;
        foreach (var part in Skeleton.Where(static part => part.CanBounce()))
        {
            part.PlayBounce(BounceTime);
            bounces = true;
        }
        if (bounces) yield return new Pause(BounceTime);
    }

    /// <summary>Starts the vanishing animation. The caller removes the building after <see cref="GetMaxAnimationTime"/>.</summary>
    public IEnumerator Hide()
    {
        SoundManager.Play(AudioClipType.window_open);
        PlayAll(AnimationName.animation, loop: false, 0);
        yield return null;
    }

    /// <summary>Plays the vanishing animation to its end. The building can then be removed.</summary>
    public IEnumerator HideWithTime()
    {
        SoundManager.Play(AudioClipType.window_open);
        PlayAll(AnimationName.animation, loop: false, 0);
        yield return new Pause(GetMaxAnimationTime());
    }

    public float GetMaxAnimationTime() => Skeleton.Select(static part => part.GetAnimationTime(AnimationName.animation, 0)).DefaultIfEmpty().Max();

    void PlayAll(AnimationName state, bool loop, int index)
    {
        foreach (var part in Skeleton) part.PlayAnimation(state, loop, index);
    }

    static IEnumerator PlayTransition(AnimationObject part, int index)
    {
        if (!part.NeedPlayAnimation()) yield break;
        part.PlayAnimation(AnimationName.animation, loop: false, index);
        yield return new Pause(part.GetAnimationTime(AnimationName.animation, index));
        part.PlayAnimation(AnimationName.idle, loop: true, index);
    }

    AnimationObject[] FindObjects() => [.. Node.AllBelow<ClipPlayer>()
        .Where(static player => player.Node.Get<BuildingComponent>() == null).Select(static player => new AnimationObject(player))];
}
