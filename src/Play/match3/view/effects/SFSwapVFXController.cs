/*
 * Plays the swap of two specials with a pair of sprites under one node. SetData puts the node on
 * the second special's cell, dresses both sprites through SetSF, and then slides the first from
 * its own cell to the node's origin within SWAP_TIME.
 */
using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;
using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>Two swapped specials that slide into each other. The stronger one passes in front.</summary>
public sealed class SFSwapVFXController : Component
{
    const int Order = 900;

    [Bound] WorldSprite _sf1, _sf2;
    [Bound] Sprite _bombSprite, _lineSprite, _flySprite, _multySprite, _multyGoldSprite;

    /// <param name="from">Position of the first special.</param>
    /// <param name="to">Position of the second special, which does not move.</param>
    public void SetData(Vector2 from, Vector2 to, uint chipData1, uint chipData2, bool isGold)
    {
        Node.LocalPosition = to;
        SetSF(_sf1, chipData1, 1, isGold);
        SetSF(_sf2, chipData2, 0, isGold);
        Node.ActiveSelf = true;
        // Local to the node, which already stands at the target, so the slide ends at zero.
        _sf1.Node.LocalPosition = from - to;
        _sf1.Node.TweenLocal(Vector2.Zero, GameFieldConfig.SWAP_TIME).WithEase(Ease.InQuad);
    }

    void SetSF(WorldSprite renderer, uint chipData, int sortingOrderAdd, bool isGold)
    {
        var type = GameFieldChipData.GetType(chipData);
        renderer.Sprite = GetSprite(type, isGold);
        // Doubling the rank leaves room for the extra 1, which only decides between equal types. A
        // first MULTI gets 900 + 2 * 4 + 1 = 909, a second BOMB 900 + 2 * 1 + 0 = 902.
        renderer.SortingOrder = Order + 2 * GetSortingOrderMod(type) + sortingOrderAdd;
        renderer.Node.Angle = GetOrientation(chipData) != 0 ? 90 : 0;
    }

    /// <summary>
    /// Other types give null, which leaves the sprite without a picture.
    /// </summary>
    Sprite? GetSprite(TYPE type, bool isGold) => type switch
    {
        TYPE.BOMB => _bombSprite,
        TYPE.LINEAR => _lineSprite,
        TYPE.FLY => _flySprite,
        TYPE.MULTI => isGold ? _multyGoldSprite : _multySprite,
        _ => null,
    };

    static int GetSortingOrderMod(TYPE type) => type switch
    {
        TYPE.BOMB => 1,
        TYPE.LINEAR => 2,
        TYPE.FLY => 3,
        TYPE.MULTI => 4,
        _ => 0,
    };
}
