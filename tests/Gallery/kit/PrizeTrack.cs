/*
 * The first round adds a disabled prize at 0.2 of the track and a waiting one at 0.7. The waiting
 * prize is kept in a field, so later rounds tap that same prize and add no others.
 */
using engine.input;
using engine.scene;
using engine.ui.controls;
using model.config;
using model.content;
using spares.hud;

namespace gallery.kit;

/// <summary>Puts two prizes on a track, and taps the one that has not been received.</summary>
sealed class PrizeTrack : Repeater
{
    static readonly IReward[] Rewards = [MoneyRewardItem.OfCoins(250), new EndlessLiveRewardItem { type = RewardType.endlessLive, value = 30 }];

    [Bound] PrizePresenter _prize;
    [Bound] Node _track;
    PrizePresenter? _waiting;

    protected override void Show(int round)
    {
        if (round == 0) Add(0.2f).DisablePrize();
        // Created in round 0 only, as the field is set from then on.
        _waiting ??= Add(0.7f);
        _waiting.Node.GetBelow<Button>()!.OnPointerClick(new PointerEvent());
    }

    PrizePresenter Add(float share)
    {
        var prize = _prize.Clone(_track, Rewards);
        prize.SetPosition(share);
        return prize;
    }
}
