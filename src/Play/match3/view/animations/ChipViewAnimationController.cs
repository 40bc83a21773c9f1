/*
 * Owns the animations of one piece and decides which may run together. Most Play methods first ask
 * TryToStartAnimation, which refuses if a blocking type is running and otherwise ends the types
 * that the new one replaces. Update then advances what is running. Falls are treated specially: a
 * piece in flight accepts further steps, and ending other animations does not stop it unless
 * asked. Entrance and dance start without any check.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.view.animations.AnimationType;

namespace match3.view.animations;

/// <summary>
/// Runs the animations of one piece. <see cref="GameFieldViewConfig"/> defines which animations prevent others from starting, and which end when
/// another one starts.
/// </summary>
sealed class ChipViewAnimationController
{
    readonly DestroyScaleAnimation _destroyScale;
    readonly HitBounceAnimation _hitBounce;
    readonly HighlightAnimation _highlight;
    readonly UnblockBounceAnimation _unblockBounce;
    readonly SwapAnimation _swap;
    readonly FailSwapAnimation _failSwap;
    readonly FallAnimation _fall;
    readonly SingleHintAnimation _singleHint;
    readonly HintAnimation _hint;
    readonly SwapHintAnimation _swapHint;
    readonly ShuffleAnimation _shuffle;
    readonly ImpulseAnimation _impulse;
    readonly GeneratorSpawnAnimation _generatorSpawn;
    readonly EntranceAnimation _entrance;
    readonly DanceAnimation _dance;
    /// <summary>
    /// Update goes through this in order, so where two animations write the same property of a
    /// node, the later entry wins. The three hints share one type and therefore block and end
    /// together. The dance has NONE, so it is invisible to both the checks and KillAnimations.
    /// </summary>
    readonly (AnimationType Type, AnimationBase Animation)[] _all;

    /// <param name="piece">Moves the piece across the board.</param>
    /// <param name="scale">Overall size.</param>
    /// <param name="bounce">Jolts and squashes.</param>
    /// <param name="body">The piece without its blockers.</param>
    /// <param name="lift">Draws the piece above the board or in its normal place; the first action includes its glow, the second does not.</param>
    public ChipViewAnimationController(Node piece, Node scale, Node bounce, Node body, Action<bool> liftWithGlow, Action<bool> lift)
    {
        _all =
        [
            (IMPULSE, _impulse = new ImpulseAnimation(body)),
            (FALL, _fall = new FallAnimation(piece, bounce)),
            (SWAP, _swap = new SwapAnimation(piece)),
            (DESTROY_SCALE, _destroyScale = new DestroyScaleAnimation(scale)),
            (HIT_BOUNCE, _hitBounce = new HitBounceAnimation(bounce)),
            (HIGHLIGHT, _highlight = new HighlightAnimation(scale)),
            (UNBLOCK_BOUNCE, _unblockBounce = new UnblockBounceAnimation(body)),
            (FAIL_SWAP, _failSwap = new FailSwapAnimation(scale)),
            (MATCH_HINT, _singleHint = new SingleHintAnimation(scale)),
            (MATCH_HINT, _hint = new HintAnimation(liftWithGlow)),
            (MATCH_HINT, _swapHint = new SwapHintAnimation(body)),
            (SHUFFLE, _shuffle = new ShuffleAnimation(piece, lift)),
            (GENERATOR_SPAWN, _generatorSpawn = new GeneratorSpawnAnimation(bounce)),
            (ENTRANCE, _entrance = new EntranceAnimation(bounce)),
            (NONE, _dance = new DanceAnimation(piece, scale)),
        ];
    }

    /// <summary>
    /// Collected anew on every call from the animations themselves, so there is no second record
    /// that could get out of step when one ends by itself. A bouncing piece that is also
    /// highlighted gives HIT_BOUNCE | HIGHLIGHT.
    /// </summary>
    AnimationType Running
    {
        get
        {
            var running = NONE;
            foreach (var (type, animation) in _all)
                if (animation.IsRunning) running |= type;
            return running;
        }
    }

    public void Update(float seconds)
    {
        // The highlight is updated even when it is not running; the others are skipped while idle.
        foreach (var (_, animation) in _all)
            if (animation.IsRunning || animation == _highlight) animation.Update(seconds);
    }

    public void PlayFall(in GameFieldFall.Step step, double time, FieldClock clock)
    {
        // Further steps of a fall in flight skip the check and are added to its path. Once the
        // piece has landed and only bounces, InFly is false, and a new fall has to pass the check
        // like any other animation.
        if (_fall.InFly || TryToStartAnimation(FALL)) _fall.Play(step, time, clock);
    }

    public void StopFall(int index, bool bounces) => _fall.StopFall(index, bounces);

    public void PlaySwap(Vector3 position, float duration, bool isLifted)
    {
        if (!TryToStartAnimation(SWAP)) return;
        // The check leaves a fall in flight alone, but fall and swap both move the same node, so
        // the fall has to end here. Ending it clears its path without moving the piece.
        _fall.Kill();
        _swap.Play(position, duration, isLifted);
    }

    public void PlayFailSwap(GameFieldGeometricUtil.Direction direction)
    {
        if (TryToStartAnimation(FAIL_SWAP)) _failSwap.Play(GameFieldGeometricUtil.DirectionToVector(direction));
    }

    public void PlayHitBounce(float force, float duration, int vibrato)
    {
        if (TryToStartAnimation(HIT_BOUNCE)) _hitBounce.Play(force, duration, vibrato);
    }

    public void PlayImpulse(Vector2 impulse)
    {
        if (TryToStartAnimation(IMPULSE)) _impulse.Play(impulse);
    }

    public void PlayShuffle(Vector3 position)
    {
        if (TryToStartAnimation(SHUFFLE)) _shuffle.Play(position);
    }

    public void PlayHint(WorldSprite glow)
    {
        if (TryToStartAnimation(MATCH_HINT)) _hint.Play(glow);
    }

    public void PlaySingleHint()
    {
        if (TryToStartAnimation(MATCH_HINT)) _singleHint.Play();
    }

    public void PlaySwapHint(Vector2 direction)
    {
        if (TryToStartAnimation(MATCH_HINT)) _swapHint.Play(direction);
    }

    public void PlayHighlight(WorldSprite glow)
    {
        if (TryToStartAnimation(HIGHLIGHT)) _highlight.Play(glow);
    }

    public void PlayUnblockBounce()
    {
        if (TryToStartAnimation(UNBLOCK_BOUNCE)) _unblockBounce.Play();
    }

    public void PlayDestroyScale()
    {
        if (TryToStartAnimation(DESTROY_SCALE)) _destroyScale.Play();
    }

    public void PlayGeneratorSpawn()
    {
        if (TryToStartAnimation(GENERATOR_SPAWN)) _generatorSpawn.Play();
    }

    /// <summary>
    /// Starts unconditionally and ends nothing else. Any later animation that passes the check ends
    /// the entrance.
    /// </summary>
    public void PlayEntrance(float delay) => _entrance.Play(delay);
    public void PlayDance() => _dance.Play();
    public void EndDance() => _dance.Kill();

    /// <summary>Finishes these animations. A falling piece continues to fall unless that is included; only its bounce ends.</summary>
    public void KillAnimations(AnimationType kinds, bool includeFall = false, bool includeGeneratorSpawn = true)
    {
        // Comes first because it empties the path. The loop below would skip a piece that is still
        // in flight.
        if (includeFall) _fall.Kill();
        foreach (var (type, animation) in _all)
        {
            // A type of NONE never matches, not even with ALL, so the dance goes on until
            // EndDance.
            if ((kinds & type) == 0 || !animation.IsRunning) continue;
            // The && binds tighter than the ||: a fall is skipped only in flight, so its landing
            // bounce does end, and a generator spawn is skipped only if the caller excludes it.
            if (type == FALL && _fall.InFly || type == GENERATOR_SPAWN && !includeGeneratorSpawn) continue;
            animation.Kill();
        }
    }

    bool TryToStartAnimation(AnimationType type)
    {
        // Tested before anything is ended, so a refused start leaves all running animations as
        // they are.
        if ((Running & GameFieldViewConfig.BlockAnimations(type)) != 0) return false;
        // A fast player may use pieces that are still dropping onto the board.
        KillAnimations(GameFieldViewConfig.KillAnimations(type) | ENTRANCE);
        return true;
    }
}
