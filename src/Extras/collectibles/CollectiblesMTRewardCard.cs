/*
 * Shows one revealed card and builds its animations. Init sets pictures, texts and the face-down
 * state, and must come first, because rarity and the duplicate flag choose timing and effects
 * later. OpenAnim and ShowDuplicate return sequences, which the reveal window inserts into its own
 * timeline. TurnFace is called from within OpenAnim and swaps back and front while the card stands
 * on its edge.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using model.config;
using model.content;
using sound;
using views;
using views.kit.flares;

namespace collectibles;

/// <summary>
/// A card that is turned over: it jumps, flashes when only its edge is visible, and lands face up. A rare one trembles first and has stronger
/// effects. A duplicate then breaks up into parts.
/// </summary>
public sealed class CollectiblesMTRewardCard : BaseViewCoreController
{
    const float BreathTime = 0.14f, RiseTime = 0.2f, OpenTime = 0.22f, LandTime = 0.12f, TrembleTime = 0.36f;
    const float BreathTilt = -16, JumpHeight = 34;

    [Bound] CanvasGroup _canvasGroup;

    /// <summary>The part that jumps, and inside it the part that turns.</summary>
    [Bound] Node _body, _turner;

    [Bound] CanvasGroup _back, _front, _duplicate;
    [Bound] Image _backImage, _frame, _image, _edge;
    [Bound] Label _name, _duplicateText;
    [Bound] Node _newLabel;
    [Bound] UIFlare _flare;

    /// <summary>Pictures of the back and the frame, first for regular and then for rare cards.</summary>
    [Bound] List<Sprite> _backs, _frames;

    /// <summary>Effects behind the card, while it turns, when it lands and when it breaks up.</summary>
    [Bound] Node _glow, _rareGlow, _turnVfx, _rareTurnVfx, _landVfx, _duplicateVfx;

    bool _isRare;

    public bool IsDuplicate { get; private set; }
    public CanvasGroup CanvasGroup => _canvasGroup;
    Node Glow => _isRare ? _rareGlow : _glow;

    public void Init(CollectibleMTCard card, CollectibleGroupModel group, CollectiblesModel config)
    {
        (_isRare, IsDuplicate) = (card.Model.IsRare, card.IsDuplicated);
        // Used as index into both lists, so each needs at least two pictures.
        int look = _isRare ? 1 : 0;
        (_backImage.Sprite, _frame.Sprite) = (_backs[look], _frames[look]);
        _image.Sprite = SystemController.ResourceManager.GetSpriteByName(card.Model.Sprite, group.ResourceGroup);
        _name.Text = LocalizationManager.GetTranslation(card.Model.Localization);
        // Filled for all cards, but seen only when ShowDuplicate fades the parts in. A configured
        // value of 5 reads "+5".
        _duplicateText.Text = "+" + (_isRare ? config.RareXCards : config.RegularXCards).ToString(CultureInfo.InvariantCulture);
        // Hidden by its scale, from which OpenAnim lets it grow. For a duplicate it stays at zero.
        _newLabel.Scale = Vector2.Zero;
        (_back.Alpha, _front.Alpha, _duplicate.Alpha, _edge.Alpha) = (1, 0, 0, 0);
    }

    public Sequence OpenAnim()
    {
        var turn = new Sequence().WithTarget(this);
        double breath = 0;
        if (_isRare)
        {
            turn.Insert(0, _body.PunchAngle(4, TrembleTime, vibrato: 12)).Insert(0, _body.TweenScale(1.06f, TrembleTime).WithEase(Ease.InQuad));
            breath = TrembleTime;
        }
        // For a regular card rise, edge and land are 0.14, 0.34 and 0.56 seconds. The tremble of a
        // rare card moves them by 0.36, to 0.5, 0.7 and 0.92.
        double rise = breath + BreathTime, edge = rise + RiseTime, land = edge + OpenTime;
        // The body scales and jumps while the turner inside it tilts, so the two movements do not
        // disturb each other. At a tilt of 90 only the edge shows; the flash reaches full strength
        // at that moment and covers the swap of the faces.
        turn.Insert(breath, _body.TweenScale(0.92f, BreathTime))
            .Insert(breath, _turner.TweenTilt(new Vector2(0, BreathTilt), BreathTime))
            .Insert(rise, _body.TweenScale(1.16f, RiseTime).WithEase(Ease.OutCubic))
            .Insert(rise, _body.TweenAnchoredY(JumpHeight, RiseTime).WithEase(Ease.OutCubic))
            .Insert(rise, _turner.TweenTilt(new Vector2(0, 90), RiseTime).WithEase(Ease.InQuad))
            .Insert(edge - 0.08, _edge.TweenAlpha(1, 0.08f))
            .InsertCall(edge, TurnFace)
            .Insert(edge, _turner.TweenTilt(Vector2.Zero, OpenTime).WithEase(Ease.OutCubic))
            .Insert(edge + 0.02, _edge.TweenAlpha(0, 0.12f))
            .Insert(land, _body.TweenScale(1, LandTime).WithEase(Ease.InQuad))
            .Insert(land, _body.TweenAnchoredY(0, LandTime).WithEase(Ease.InQuad))
            .InsertCall(land + LandTime, () => _landVfx.ActiveSelf = true)
            .Insert(land + LandTime, _body.PunchScale(new Vector2(0.05f, -0.05f), 0.3f, vibrato: 3));
        if (!IsDuplicate) turn.Insert(land + LandTime, _newLabel.TweenScale(1, 0.3f).WithEase(Ease.OutBack));
        // The sequence already places the flare at the landing, so a delay of its own would make
        // it late.
        _flare.MoveDelay = 0;
        return turn.Insert(land + LandTime, _flare.MoveOnce());
    }

    public void ShowGlow()
    {
        Glow.ActiveSelf = true;
        Glow.TweenScale(1, 0.5f).From(Vector2.Zero);
    }

    /// <summary>
    /// Can run twice for a duplicate, when it breaks up and again before the flight. The second run
    /// finds the scale at zero and changes nothing visible.
    /// </summary>
    public void HideGlow() => Glow.TweenScale(0, 0.4f);

    /// <summary>Replaces the card by its parts.</summary>
    public Sequence ShowDuplicate() => new Sequence().WithTarget(this)
        .InsertCall(0, () =>
        {
            // These effects are in a call because the sequence is built long before the card
            // breaks up. Run directly, they would start while the cards are still arriving.
            SoundManager.Play(AudioClipType.card_double);
            _duplicateVfx.ActiveSelf = true;
            HideGlow();
        })
        .Insert(0, _front.TweenAlpha(0, 0.3f))
        .Insert(0, _front.Node.TweenScale(0.6f, 0.3f).WithEase(Ease.InBack))
        .Insert(0.1, _duplicate.TweenAlpha(1, 0.2f))
        .Insert(0.1, _duplicate.Node.TweenScale(1, 0.45f).From(new Vector2(0.4f)).WithEase(Ease.OutBack));

    void TurnFace()
    {
        SoundManager.Play(_isRare ? AudioClipType.card_turn_rare : AudioClipType.card_turn);
        (_back.Alpha, _front.Alpha) = (0, 1);
        // The card is on its edge at 90 and at -90, so this jump is not visible. The tween to zero
        // in OpenAnim then continues in the same direction, whereas from 90 the card would seem to
        // turn back.
        _turner.Tilt = new Vector2(0, -90);
        (_isRare ? _rareTurnVfx : _turnVfx).ActiveSelf = true;
    }
}
