using System.Collections;
using System.Numerics;
using engine;
using engine.animation.elements;
using engine.scene;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>An active MULTI: it spins while it collects its targets, and then explodes.</summary>
public sealed class MultisAtWork(VFXController layer) : EffectRoutines(layer)
{
    const float MultiDestroyDuration = 1.2166667f, MultiGoldDestroyDuration = 1.2666667f;

    /// <summary>Seconds before its end at which a target starts to dissolve, and seconds that this takes.</summary>
    const float MultiPreDecayDuration = 0.16666666f, MultiPreEnd = 0.3333333f;

    /// <summary>Seconds that a spark of a MULTI flies.</summary>
    const float BeamDuration = 0.36f;

    readonly Dictionary<int, Node> _multies = [];

    /// <param name="id">Chosen by the caller, to end the effect later.</param>
    public IEnumerator ShowMultiVFXStartDelayed(int id, Vector3 position, float delay, bool isGold)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        if (_multies.ContainsKey(id)) Log.Error("ShowMultiVFXStartDelayed id already exist");
        else if (Layer.GetFromPool(MultiType(isGold), false) is { } multi)
        {
            Place(multi, position);
            multi.ActiveSelf = true;
            _multies.Add(id, multi);
        }
    }

    /// <summary>Changes a golden MULTI to its second colour.</summary>
    public IEnumerator ShowMultiGoldJumpVFX(int id, float delay)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        if (_multies.TryGetValue(id, out var multi)) multi.Require<Animator>().SetTrigger("Jump");
        else Log.Error("ShowMultiGoldJumpVFX id does not exist");
    }

    public IEnumerator ShowMultiVFXContinueDelayed(int id, float delay, bool isGold)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        if (!_multies.TryGetValue(id, out var multi))
        {
            Log.Error("ShowMultiVFXContinueDelayed id does not exist");
            yield break;
        }
        multi.Require<Animator>().SetTrigger("End");
        yield return new Pause(isGold ? MultiGoldDestroyDuration : MultiDestroyDuration);
        if (IsOver) yield break;
        Layer.ReturnToPool(MultiType(isGold), multi);
        _multies.Remove(id);
    }

    /// <summary>Sends a spark from a MULTI to one of its targets, along a random curve.</summary>
    public IEnumerator ShowLinearVFX(Vector3 from, Vector3 to, uint color, float delay) =>
        // Even without a delay, it appears in the next frame.
        Show(VFX_TYPE.MULTI_LINE, Math.Max(delay, float.Epsilon), 0, AudioClipType.None, spark =>
        {
            const float bend = 0.35f;
            Place(spark, from);
            ActivateIn(color, spark);
            Vector2 end = to.ToFlat(), way = end - from.ToFlat();
            var side = new Vector2(way.Y, -way.X) * bend * (Engine.Current.Random.NextSingle() * 2 - 1);
            spark.Follow(start => TweenPath.Through(start, start + way / 2 + side, end), BeamDuration).WithEase(Ease.InOutSine);
        });

    /// <summary>Marks a piece that a MULTI has reached.</summary>
    public IEnumerator ShowMultiPreVFX(Vector3 position, uint color, float delay, float duration) =>
        ShowTarget(VFX_TYPE.MULTI_PRE, position, color, 0, delay, duration);

    /// <summary>Shows a special that a MULTI has created from a piece, shortly before it is activated.</summary>
    public IEnumerator ShowMultiPreSFVFX(Vector3 position, TYPE type, uint orientation, float delay, float duration)
    {
        // The view uses its pictures for kinds instead of colours.
        uint picture = type switch
        {
            TYPE.FLY => 1,
            TYPE.BOMB => 2,
            TYPE.LINEAR => 3,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
        return ShowTarget(VFX_TYPE.MULTI_PRE_SF, position, picture, orientation == 1 ? 1u : 0, delay, duration);
    }

    /// <summary>Forgets all active MULTIs at the end of the level.</summary>
    internal void Clear() => _multies.Clear();

    IEnumerator ShowTarget(VFX_TYPE type, Vector3 position, uint color, uint orientation, float delay, float duration)
    {
        if (delay > 0) yield return new Pause(delay);
        if (Layer.GetFromPool(type, false) is not { } target) yield break;
        Place(target, position, orientation: orientation);
        ActivateIn(color, target);
        yield return new Pause(duration - MultiPreDecayDuration);
        if (IsOver) yield break;
        target.Require<Animator>().SetTrigger("Complete");
        yield return new Pause(MultiPreEnd);
        Layer.ReturnToPool(type, target);
    }

    static VFX_TYPE MultiType(bool isGold) => isGold ? VFX_TYPE.MULTI_GOLD : VFX_TYPE.MULTI;
}
