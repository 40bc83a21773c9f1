/*
 * Even rounds open whatever bubbles are found below the node, and odd rounds close them. Several
 * kinds can be present at once, as each is looked up separately. Text and reward bubbles share
 * Switch, while the notification, the hint and the tooltip have calls of their own. Automatic
 * hiding is turned off where it can be chosen, so the next round does the closing.
 */
using engine.scene;
using model.config;
using model.content;
using model.content.boosters;
using rewards;
using spares.hud;
using views.kit.bubbles;

namespace gallery.kit;

/// <summary>Opens and closes the bubble below it, with different content each time.</summary>
sealed class Talker : Repeater
{
    static readonly string[] Words = ["Collect stars to build a boathouse.", "New at level 12", "Tap the chest: it is yours!"];
    static readonly (string Text, RaceNotify Kind)[] News =
    [
        ("You lead!", RaceNotify.Leader), ("Fox is close", RaceNotify.RunDown), ("1 level left", RaceNotify.OneLevelLeft),
    ];

    static readonly IReward[] Rewards =
    [
        MoneyRewardItem.OfCoins(250),
        new GamefieldBoosterRewardItem { type = RewardType.booster, boosterType = TYPE.BOOSTER_1, value = 3 },
        new StartBoosterRewardItem { type = RewardType.start_booster, boosterType = TYPE.BOOSTER_2, value = 1 },
        new EndlessLiveRewardItem { type = RewardType.endlessLive, value = 90 },
        new StarsRewardItem { type = RewardType.stars, Value = 5 },
    ];

    [Bound] int _rewards;

    protected override void Show(int round)
    {
        bool shows = round % 2 == 0;
        // Halving the round gives an opening and its closing the same words: rounds 0 and 1 use
        // the first text, 2 and 3 the second, and 6 starts over.
        string words = Words[round / 2 % Words.Length];
        if (Node.GetBelow<TextBubblePresenter>() is { } text) Switch(text, shows, () => text.Init(words, autoHide: false));
        // Without a fixed number, the bubble shows one reward in round 0, two in round 2, up to
        // all five in round 8, and then one again.
        if (Node.GetBelow<RewardBubblePresenter>() is { } reward)
            Switch(reward, shows,
                () => reward.Init(new RewardModel { rewards = [.. Rewards.Take(_rewards > 0 ? _rewards : round / 2 % Rewards.Length + 1)] }, autoHide: false));
        if (Node.GetBelow<NotifyBubblePresenter>() is { } notify) Show(notify, shows, News[round / 2 % News.Length]);
        if (Node.GetBelow<HintPresenter>() is { } hint) Show(hint, shows, words);
        if (shows) Node.GetBelow<BaseTooltipComponent>()?.ShowHint(instantHide: false);
        else Node.GetBelow<BaseTooltipComponent>()?.HideHint();
    }

    /// <summary>
    /// The content is prepared only before showing, so a closing bubble keeps what it had.
    /// </summary>
    static void Switch(BaseBubblePresenter bubble, bool shows, Action prepare)
    {
        if (!shows)
        {
            bubble.Hide();
            return;
        }
        prepare();
        bubble.Show();
    }

    static void Show(NotifyBubblePresenter bubble, bool shows, (string Text, RaceNotify Kind) news)
    {
        if (shows)
        {
            bubble.Init(news.Text, autoHide: false, news.Kind);
            bubble.Show();
        }
        else bubble.Hide();
    }

    static void Show(HintPresenter hint, bool shows, string words)
    {
        hint.SetText(words);
        if (shows) hint.Show();
        else hint.Hide();
    }
}
