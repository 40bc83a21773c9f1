/*
 * Sets up the animation of two specials that change places. SetData puts the node at the second
 * place, lets SetSF give each sprite its picture, order and angle, and then tells the animator the
 * direction and which sprite is in front. The sorting orders must be set before that, because the
 * animator's flag is read from them.
 */
using System.Numerics;
using engine.animation.elements;
using engine.draw;
using engine.scene;
using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.view.effects;

/// <summary>Two specials that are swapped slide into each other; the greater one passes in front.</summary>
public sealed class SFSwapVFXController : Component
{
    /// <summary>Where the second special lies, as seen from the first.</summary>
    public enum Direction
    {
        /// <summary>
        /// The number itself goes to the animator as "Direction", so a change here must be matched
        /// there.
        /// </summary>
        None = 0,
        Right = 1,
        Left = 2,
        Up = 3,
        Down = 4,
    }

    const int Order = 900;

    /// <summary>Less counts as the same place.</summary>
    const float Tolerance = 10;

    [Bound] Animator _animator;
    [Bound] WorldSprite _sf1, _sf2;
    [Bound] Sprite _bombSprite, _lineSprite, _flySprite, _multySprite, _multyGoldSprite;

    /// <summary>
    /// X is tested before Y, so a slanting offset such as (20, 50) counts as Right. An offset of
    /// exactly 10 is still None.
    /// </summary>
    public static Direction GetDirection(Vector2 from, Vector2 to) => (to - from) switch
    {
        { X: > Tolerance } => Direction.Right,
        { X: < -Tolerance } => Direction.Left,
        { Y: > Tolerance } => Direction.Up,
        { Y: < -Tolerance } => Direction.Down,
        _ => Direction.None,
    };

    public void SetData(Vector2 from, Vector2 to, uint chipData1, uint chipData2, bool isGold)
    {
        Node.LocalPosition = to;
        Node.ActiveSelf = true;
        SetSF(_sf1, chipData1, 1, isGold);
        SetSF(_sf2, chipData2, 0, isGold);
        _animator.SetBool("FromAbove", _sf2.SortingOrder < _sf1.SortingOrder);
        _animator.SetInt("Direction", (int)GetDirection(from, to));
    }

    void SetSF(WorldSprite renderer, uint chipData, int sortingOrderAdd, bool isGold)
    {
        var type = GameFieldChipData.GetType(chipData);
        renderer.Sprite = GetSprite(type, isGold);
        // Doubling the rank lets the added 0 or 1 decide only between equal types. BOMB and LINEAR
        // get 903 and 904, so the second is in front; two BOMBs get 903 and 902, so the first is.
        renderer.SortingOrder = Order + 2 * GetSortingOrderMod(type) + sortingOrderAdd;
        renderer.Node.Angle = GetOrientation(chipData) != 0 ? 90 : 0;
    }

    Sprite? GetSprite(TYPE type, bool isGold) => type switch
    {
        TYPE.BOMB => _bombSprite,
        TYPE.LINEAR => _lineSprite,
        TYPE.FLY => _flySprite,
        TYPE.MULTI => isGold ? _multyGoldSprite : _multySprite,
        _ => null,
    };

    /// <summary>
    /// The greater number passes in front.
    /// </summary>
    static int GetSortingOrderMod(TYPE type) => type switch
    {
        TYPE.BOMB => 1,
        TYPE.LINEAR => 2,
        TYPE.FLY => 3,
        TYPE.MULTI => 4,
        _ => 0,
    };
}
