using System.Collections;
using System.Numerics;
using engine.draw;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;

namespace match3.view.effects;

/// <summary>Pieces that merge into a special, and specials that merge with each other.</summary>
public sealed class MergeEffects(VFXController layer) : EffectRoutines(layer)
{
    /// <summary>Seconds until the beams of a big cross start.</summary>
    const float BombLineDelay = 0.8333333f;

    const float CreationDuration = 0.133f;

    /// <summary>Shows the beams of a combined line and bomb, three cells wide.</summary>
    public IEnumerator ShowCrossVFX(Vector2 position, CrossVFXController.Direction direction, float delay, float customDuration, bool globalPosition) =>
        Show(VFX_TYPE.LINEAR_BOMB, Math.Max(delay, 0) + BombLineDelay, customDuration, AudioClipType.None, effect =>
        {
            Place(effect, new Vector3(position, 0), globalPosition);
            effect.Require<CrossVFXController>().SetDirection(direction);
            effect.ActiveSelf = true;
        });

    /// <summary>Merges a line and a bomb.</summary>
    public IEnumerator ShowStartCrossVFX(Vector2 from, Vector2 to, uint orientation, bool bombToLine) =>
        Show(VFX_TYPE.LINEAR_BOMB_START, 0, 0, AudioClipType.None, effect =>
        {
            Place(effect, new Vector3(to, 0));
            effect.ActiveSelf = true;
            effect.Require<StartCrossVFXController>().SetData(to - from, orientation, bombToLine);
        });

    /// <summary>Slides two specials into each other.</summary>
    public IEnumerator ShowSwapSpecChipsVFX(Vector2 from, Vector2 to, uint chipData1, uint chipData2) =>
        Show(VFX_TYPE.SF_SWAP, 0, 0, AudioClipType.None, effect =>
            effect.Require<SFSwapVFXController>().SetData(from, to, chipData1, chipData2, Layer.IsGold));

    /// <summary>Moves the pieces of a match together into the special that they create.</summary>
    public IEnumerator ShowCreateSpecChipVFX(Vector2 toPosition, uint color, Vector2[] positions, float delay)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        var icons = Array.ConvertAll(positions, position => SendIcon(Icons.GetColorIcon(color), position, toPosition, CreationDuration));
        yield return new Pause(CreationDuration);
        if (IsOver) yield break;
        foreach (var icon in icons) Pools.GiveBack(icon);
    }

    /// <summary>Moves a simple icon from one position on the board to another, below the pieces.</summary>
    WorldSprite SendIcon(Sprite? sprite, Vector2 from, Vector2 to, float duration)
    {
        var icon = Pools.Icons.Take()!;
        icon.Sprite = sprite;
        icon.SortingLayer = nameof(SORTING_LAYER_NAME.Gamefield);
        icon.SortingOrder = SORTING_SUB_LAYER.SF_Create;
        icon.Node.LocalPosition = from;
        icon.Node.ActiveSelf = true;
        icon.Node.TweenLocal(to, duration).WithEase(Ease.Linear);
        return icon;
    }
}
