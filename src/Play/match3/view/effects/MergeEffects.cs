using System.Collections;
using System.Numerics;
using engine.draw;
using engine.tasks;
using engine.tweens;
using match3.model;
using model.config;

namespace match3.view.effects;

/// <summary>Pieces that melt into a special, and two specials that melt into each other.</summary>
public sealed class MergeEffects(VFXController layer) : EffectRoutines(layer)
{
    /// <summary>Half the field of a big cross is filled when its beams start.</summary>
    const float BombLineDelay = 0.8333333f;

    const float CreationDuration = 0.133f;

    /// <summary>The beams of a line and a bomb together, three cells wide.</summary>
    public IEnumerator ShowCrossVFX(Vector2 position, CrossVFXController.Direction direction, float delay, float customDuration, bool globalPosition) =>
        Show(VFX_TYPE.LINEAR_BOMB, Math.Max(delay, 0) + BombLineDelay, customDuration, AudioClipType.None, effect =>
        {
            Place(effect, new Vector3(position, 0), globalPosition);
            effect.Require<CrossVFXController>().SetDirection(direction);
            effect.ActiveSelf = true;
        });

    /// <summary>A line and a bomb melt into each other.</summary>
    public IEnumerator ShowStartCrossVFX(Vector2 from, Vector2 to, uint orientation, bool bombToLine) =>
        Show(VFX_TYPE.LINEAR_BOMB_START, 0, 0, AudioClipType.None, effect =>
        {
            Place(effect, new Vector3(to, 0));
            effect.ActiveSelf = true;
            effect.Require<StartCrossVFXController>().SetData(to - from, orientation, bombToLine);
        });

    /// <summary>Two specials slide into each other.</summary>
    public IEnumerator ShowSwapSpecChipsVFX(Vector2 from, Vector2 to, uint chipData1, uint chipData2) =>
        Show(VFX_TYPE.SF_SWAP, 0, 0, AudioClipType.None, effect =>
            effect.Require<SFSwapVFXController>().SetData(from, to, chipData1, chipData2, Layer.IsGold));

    /// <summary>The pieces of a match run together into the special that they make.</summary>
    public IEnumerator ShowCreateSpecChipVFX(Vector2 toPosition, uint color, Vector2[] positions, float delay)
    {
        if (delay > 0) yield return new Pause(delay);
        if (IsOver) yield break;
        var icons = Array.ConvertAll(positions, position => SendIcon(Icons.GetColorIcon(color), position, toPosition, CreationDuration));
        yield return new Pause(CreationDuration);
        if (IsOver) yield break;
        foreach (var icon in icons) Pools.GiveBack(icon);
    }

    /// <summary>A plain icon that slides from one place of the board to another, below the pieces that are there.</summary>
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
