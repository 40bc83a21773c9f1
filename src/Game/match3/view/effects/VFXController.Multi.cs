using System.Collections;
using System.Numerics;
using engine;
using engine.animation.elements;
using engine.scene;
using engine.tasks;
using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>A MULTI at work: it spins while it collects its targets, and then goes off.</summary>
partial class VFXController
{
    const float MultiDestroyDuration = 1.2166667f, MultiGoldDestroyDuration = 1.2666667f;

    /// <summary>So long before its end a target begins to dissolve, and so long it takes.</summary>
    const float MultiPreDecayDuration = 0.16666666f, MultiPreEnd = 0.3333333f;

    readonly Dictionary<int, Node> _multies = [];

    /// <param name="id">Chosen by the caller, who ends the effect by it.</param>
    public IEnumerator ShowMultiVFXStartDelayed(int id, Vector3 position, float delay, bool isGold)
    {
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        if (_multies.ContainsKey(id)) Log.Error("ShowMultiVFXStartDelayed id already exist");
        else if (GetFromPool(MultiType(isGold), false) is { } multi)
        {
            Place(multi, position);
            multi.ActiveSelf = true;
            _multies.Add(id, multi);
        }
    }

    /// <summary>A golden MULTI turns to its second colour.</summary>
    public IEnumerator ShowMultiGoldJumpVFX(int id, float delay)
    {
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        if (_multies.TryGetValue(id, out var multi)) multi.Require<Animator>().SetTrigger("Jump");
        else Log.Error("ShowMultiGoldJumpVFX id does not exist");
    }

    public IEnumerator ShowMultiVFXContinueDelayed(int id, float delay, bool isGold)
    {
        if (delay > 0) yield return new Pause(delay);
        if (_disposed) yield break;
        if (!_multies.TryGetValue(id, out var multi))
        {
            Log.Error("ShowMultiVFXContinueDelayed id does not exist");
            yield break;
        }
        multi.Require<Animator>().SetTrigger("End");
        yield return new Pause(isGold ? MultiGoldDestroyDuration : MultiDestroyDuration);
        if (_disposed) yield break;
        ReturnToPool(MultiType(isGold), multi);
        _multies.Remove(id);
    }

    /// <summary>Marks a piece that a MULTI has reached.</summary>
    public IEnumerator ShowMultiPreVFX(Vector3 position, uint color, float delay, float duration) =>
        ShowTarget(VFX_TYPE.MULTI_PRE, position, color, 0, delay, duration);

    /// <summary>A special that a MULTI makes of a piece and that soon goes off.</summary>
    public IEnumerator ShowMultiPreSFVFX(Vector3 position, TYPE type, uint orientation, float delay, float duration)
    {
        // The view has a picture for each instead of for colours.
        uint picture = type switch
        {
            TYPE.FLY => 1,
            TYPE.BOMB => 2,
            TYPE.LINEAR => 3,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
        };
        return ShowTarget(VFX_TYPE.MULTI_PRE_SF, position, picture, orientation == 1 ? 1u : 0, delay, duration);
    }

    IEnumerator ShowTarget(VFX_TYPE type, Vector3 position, uint color, uint orientation, float delay, float duration)
    {
        if (delay > 0) yield return new Pause(delay);
        if (GetFromPool(type, false) is not { } target) yield break;
        Place(target, position, orientation: orientation);
        ActivateIn(color, target);
        yield return new Pause(duration - MultiPreDecayDuration);
        if (_disposed) yield break;
        target.Require<Animator>().SetTrigger("Complete");
        yield return new Pause(MultiPreEnd);
        ReturnToPool(type, target);
    }

    static VFX_TYPE MultiType(bool isGold) => isGold ? VFX_TYPE.MULTI_GOLD : VFX_TYPE.MULTI;
}
