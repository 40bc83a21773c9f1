/*
 * Shows the survivors' faces, then the prize, then the hint to tap, all timed on one show
 * sequence. The last call of that sequence sets _isReady, and only then does a tap settle the
 * event and close the window.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.input;
using engine.scene;
using engine.text;
using engine.tweens;
using game.events.battleroyal;
using views;

namespace ui.events.battleroyal;

/// <summary>Those who have crossed the lava, and the player's share of the treasure. A tap hands it over.</summary>
public sealed class BattleRoyalWinWindow : BaseUIController, IPointerClick
{
    const float FacesStart = 0.6f, PopTime = 0.25f;

    [Bound] BattleRoyalFaces _faces;
    [Bound] Label _additionalText, _moneyText;
    [Bound] Node _prize, _tapToContinue;
    bool _isReady;

    static BattleRoyalEventController? Battle => SystemController.GameController.Find<BattleRoyalEventController>();

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!_isReady) return;
        // Cleared before settling, so that a second tap cannot settle again.
        _isReady = false;
        Battle?.Settle();
        Close();
    }

    protected override void PrepareLinks()
    {
        // The tween that brings the hint in has no starting value, so it grows from the scale set
        // here.
        _tapToContinue.Scale = Vector2.Zero;
        // Leaves one survivor out of the count, and never falls below zero: 5 survivors give 4
        // others, while 1 or none give 0 and the text for a lone winner.
        int others = Math.Max((Battle?.Survivors.Count ?? 0) - 1, 0);
        _additionalText.Text = others == 0 ? LocalizationManager.GetTranslation("lava_reward_subtext_alone")
            : LocalizationManager.GetTranslation("lava_reward_subtext").Replace("{0}", others.ToString(CultureInfo.InvariantCulture));
        _moneyText.Text = (Battle?.Share ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // The result is the time at which the prize may follow. If it is 2.0, the prize pops at
        // 2.0, the hint at 2.25, and taps count from 2.5.
        double all = _faces.Show(Battle?.Survivors ?? [], sequence, FacesStart);
        sequence.Insert(all, _prize.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        sequence.Insert(all + PopTime, _tapToContinue.TweenScale(1, PopTime).WithEase(Ease.OutBack));
        sequence.InsertCall(all + PopTime * 2, () => _isReady = true);
    }
}
