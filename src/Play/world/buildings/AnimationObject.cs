/*
 * Wraps one clip player of a building, chooses the clip for a state and index, and starts the
 * attached effects in time with it. Building waits for GetAnimationTime between PlayAnimation
 * calls, so both must choose clips by the same GetAnimationName.
 */
using System.Collections;
using engine;
using engine.animation.elements;
using engine.tasks;

namespace world.buildings;

/// <summary>A part of a building with its own animations, and the effects that follow them.</summary>
public sealed class AnimationObject(ClipPlayer player)
{
    /// <summary>Shorter animations are still pictures.</summary>
    const float ShortestLoop = 0.19f;

    /// <summary>
    /// Collected once, with inactive ones. Effects can be destroyed later, so Play checks Exists
    /// before it uses one.
    /// </summary>
    readonly List<BuildingComponent> _buildingComponents = player.Node.AllBelow<BuildingComponent>(withInactive: true);
    readonly SkeletalAdditionalAnimations? _overrideAnimationNames = player.Node.Get<SkeletalAdditionalAnimations>();
    readonly BounceSelectBuilding? _bounceSelectBuilding = player.Node.Get<BounceSelectBuilding>();

    public bool CanBounce() => _bounceSelectBuilding != null;

    public void PlayBounce(float duration) => _bounceSelectBuilding?.PlayBounce(duration);

    public bool NeedPlayAnimation() => _overrideAnimationNames is not { DisableAnimations: true };

    /// <param name="index">Number of the idle animation. Each may have its own names.</param>
    public string GetAnimationName(Building.AnimationName state, int index)
    {
        // Without names of its own, the part uses the state's name, such as "idle", as the name of
        // the clip.
        if (_overrideAnimationNames?.AdditionalStateAnimationsNamesList is not { Length: > 0 } names) return state.ToString();
        if (index >= names.Length) Log.Warning($"Object {player.Node.Name} contains only {names.Length} animations, but index is {index}");
        // An index past the end takes the last entry: with 3 entries, index 5 gives entry 2.
        var own = names[Math.Min(index, names.Length - 1)];
        return state == Building.AnimationName.idle ? own.Idle : own.Animation;
    }

    /// <summary>Returns the length of the animation in seconds.</summary>
    public float GetAnimationTime(Building.AnimationName state, int index)
    {
        if (!NeedPlayAnimation()) return 0;
        // The latest effect's delay is added to the clip: 45 frames and a clip of 2 seconds give
        // 1.5 + 2 = 3.5 seconds. A missing clip counts as 0.
        float effects = state == Building.AnimationName.animation
            ? _buildingComponents.Select(static effect => Territory.FramesToTime(effect.InstantiateFrames)).DefaultIfEmpty().Max() : 0;
        return effects + (player.Clips.Find(GetAnimationName(state, index))?.Length ?? 0);
    }

    public void PlayAnimation(Building.AnimationName state, bool loop, int index)
    {
        if (NeedPlayAnimation() && player.IsActive) player.Run(Play(state, loop, index));
    }

    IEnumerator Play(Building.AnimationName state, bool loop, int index)
    {
        string name = GetAnimationName(state, index);
        // An idle clip of 0.1 seconds does not loop even if asked to, but one of 2 seconds does.
        if (player.Clips.Find(name) is { } clip && player.Play(name) is { } entry)
            entry.Loops = loop && (state != Building.AnimationName.idle || clip.Length > ShortestLoop);
        float passed = 0;
        // Sorted, so that each pause covers only the difference: starts at 1 and 2.5 seconds wait
        // 1, then 1.5. Idle effects follow without waiting.
        foreach (var effect in _buildingComponents.OrderBy(static effect => effect.GetStartTime()).ToArray())
        {
            if (!effect.Exists) continue;
            if (state == Building.AnimationName.animation && effect.GetStartTime() > passed)
            {
                yield return new Pause(effect.GetStartTime() - passed);
                passed = effect.GetStartTime();
            }
            // The effect may have been destroyed during the pause.
            if (effect.Exists) effect.Follow(state, index, name);
        }
    }
}
