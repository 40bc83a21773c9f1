/*
 * Fills in the texts of the victory window and adds the prize to its opening animation. The faces
 * and the tap come from the base class, and GoOn settles the battle before closing.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;

namespace events.battleroyal;

/// <summary>Shows the players who have crossed the lava, and the player's share of the treasure. A tap collects it.</summary>
public sealed class BattleRoyalWinWindow : BattleRoyalFacesWindow
{
    const float FacesStart = 0.6f, PopTime = 0.25f;

    [Bound] Label _additionalText, _moneyText;
    [Bound] Node _prize;

    protected override void GoOn()
    {
        Battle?.Settle();
        Close();
    }

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        // The player is one of the survivors and is not counted: 12 survivors give 11 others,
        // while one or none gives 0 and the text for a lone winner.
        int others = Math.Max((Battle?.Survivors.Count ?? 0) - 1, 0);
        _additionalText.Text = others == 0 ? LocalizationManager.GetTranslation("lava_reward_subtext_alone")
            : LocalizationManager.GetTranslation("lava_reward_subtext").Replace("{0}", others.ToString(CultureInfo.InvariantCulture));
        _moneyText.Text = (Battle?.Share ?? 0).ToString(CultureInfo.InvariantCulture);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // ShowFaces returns the time at which the prize may appear, so more faces can delay both
        // the prize and the tap, which follows once the prize has popped up.
        double all = ShowFaces(sequence, FacesStart);
        sequence.Insert(all, _prize.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        OfferTap(sequence, all + PopTime, PopTime);
    }
}
