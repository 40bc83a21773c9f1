/*
 * Checks the card album in a running game: what received cards do to the player's data, and which
 * windows and texts follow. xUnit makes a new instance for each test case, so the constructor
 * supplies views, configuration and texts to a fresh game before starting it. Give changes the
 * player's data directly, while EnterWorld opens the world scene, where the game reveals the
 * cards. Tests then step the game until something appears, tap, and compare.
 */
using collectibles;
using core;
using engine.text;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using views;

namespace tests.collectibles;

/// <summary>An album of two groups, each with two regular cards and a rare one.</summary>
public sealed class CollectiblesTests : IDisposable
{
    readonly RunningGame _game = new();

    public CollectiblesTests()
    {
        _game.Content["expansion_29_collectibles_gui", nameof(CollectiblesMT)] = AuthoredViews.Find(nameof(CollectiblesMT));
        foreach (string name in new[] { nameof(Window.CollectiblesWindow), nameof(Window.CollectiblesGroupWindow), nameof(Window.CollectiblesXCardWindow) })
            _game.Content["expansion_29_collectibles_win", name] = AuthoredViews.Find(name);
        foreach (string name in new[] { nameof(Window.RewardsWindow), nameof(Window.PackLoaderWin), nameof(UiPanel.HudBottomPanel), nameof(CollectiblesIcon) })
            _game.Content["gui", name] = AuthoredViews.Find(name);
        // The prices make a round sum: a duplicate of a regular card is worth 1 part, one of a
        // rare card 2, and 3 parts make a joker.
        _game.Content["configs", "collectibles_bin"] = RecordCodec.Write(new CollectiblesModel
        {
            IsActive = true, FirstCardId = "a1", FirstCardsLevels = [3], XCardPrice = 3, RegularXCards = 1, RareXCards = 2, RegularChance = 1,
            CollectiblesGroups = [CreateGroup("a"), CreateGroup("b")],
        });
        _game.Content["configs", "en"] = RecordCodec.Write(
            new LanguageSource { Dictionary = new() { ["collection_reveal_others"] = new TermData { Languages = ["And {0} more"] } } });
        _game.Start();
    }

    static ViewManager Views => RunningGame.System.ViewManager;
    static UserData User => RunningGame.System.User;
    static CollectiblesData Data => User.collectiblesData;
    static CollectiblesController Album => RunningGame.System.GameController.CollectiblesController;
    static int Money => User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_card_received_before_the_album_unlocks_it()
    {
        Assert.False(Album.CheckCondition());
        Give("a2");
        Assert.Single(Data.CollectiblesCards);
        Assert.True(Album.CheckCondition());
    }

    [Fact]
    public void The_album_begins_with_two_cards()
    {
        Assert.False(Album.CheckCondition());
        User.MaxCompletedMatch3Level = 3;
        EnterWorld();
        _game.StepUntil(static () => Views.IsShowing(Window.RewardsWindow));
        Assert.Equal("a1", Data.CollectiblesCards[0]);
        // The second card is not fixed. With a different card the sum is 2 + 0, with a second a1
        // it is 1 card and 1 part.
        Assert.Equal(2, Data.CollectiblesCards.Count + Data.CollectedXParts);
        _game.Step(120);
        _game.Tap("tapToContinueText");
        // The cards are revealed behind the gift, and lead to the album.
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesMT));
        _game.Step(60);
        _game.Tap("tapToContinueText");
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesWindow));

        EnterWorld();
        _game.Step(120);
        Assert.False(Views.IsShowing(Window.RewardsWindow));
    }

    [Fact]
    public void Duplicates_become_parts_and_parts_a_joker_that_becomes_any_card()
    {
        Data.FirstCardsReceived = Data.DuplicateWasCollected = true;
        Give("a1", "a3");
        Assert.Equal((0, 0), (Data.CollectedXParts, Data.CollectedXCards));
        // Both cards are held now, so they turn into 1 + 2 = 3 parts, which is the price of a
        // joker: the parts drop back to 0 and one joker is added.
        Give("a1", "a3");
        Assert.Equal((0, 1, 1), (Data.CollectedXParts, Data.CollectedXCards, Data.AddedNewCardsVisual));
        Assert.Empty(Data.DuplicatedCollectibles);

        var card = RunningGame.System.SystemModel.CollectiblesModel.GetCollectibleModel("b3")!;
        Assert.True(Album.BuyCollectible(card));
        Assert.False(Album.BuyCollectible(card));
        Assert.Equal(["a1", "a3", "b3"], Data.CollectiblesCards);
        Assert.Equal(0, Data.CollectedXCards);
    }

    [Fact]
    public void A_joker_for_the_first_card_becomes_the_chosen_one()
    {
        Data.FirstCardsReceived = true;
        new CollectibleXCardRewardItem().Apply(User, RewardSource.NONE, RunningGame.System);
        Album.BuyCollectible(RunningGame.System.SystemModel.CollectiblesModel.GetCollectibleModel("b1")!);
        Assert.Equal(["b1"], Data.CollectiblesCards);
    }

    /// <summary>
    /// The album holds a1 and a2 beforehand. So b1 and b2 are both new, a1 and b1 are one of each
    /// kind, and a1 and a2 are both duplicates.
    /// </summary>
    [Theory]
    [InlineData("collection_reveal_done", "b1", "b2")]
    [InlineData("collection_reveal_mixed", "a1", "b1")]
    [InlineData("collection_reveal_doubles", "a1", "a2")]
    public void The_headline_says_whether_cards_are_new(string expected, params string[] cards)
    {
        Data.FirstCardsReceived = true;
        Data.CollectiblesCards.AddRange(["a1", "a2"]);
        Give(cards);
        EnterWorld();
        _game.StepUntil(() => _game.Find("title2") != null);
        Assert.Equal(expected, _game.Find("title2")!.Require<Localize>().Term);
    }

    /// <summary>
    /// Five cards fit. With seven, the label counts the rest, 7 - 5 = 2; with exactly five it stays
    /// empty. Repeats of the same card count like others.
    /// </summary>
    [Theory]
    [InlineData(5, "")]
    [InlineData(7, "And 2 more")]
    public void Cards_that_do_not_fit_on_the_screen_are_mentioned(int count, string expected)
    {
        Data.FirstCardsReceived = true;
        Give([.. Enumerable.Repeat("a1", count)]);
        EnterWorld();
        _game.StepUntil(() => _game.Find("title2") != null);
        Assert.Equal(expected, _game.Find("others")!.Require<Label>().Text);
    }

    [Fact]
    public void A_button_leads_back_to_the_top_of_a_long_album()
    {
        var groups = RunningGame.System.SystemModel.CollectiblesModel.CollectiblesGroups;
        // Ten more groups make the album longer than the screen. They go into the loaded model
        // before the window is shown.
        groups.AddRange(Enumerable.Range(0, 10).Select(static number => CreateGroup($"more{number}_")));
        Views.Show<CollectiblesWindowController, bool>(Window.CollectiblesWindow, false);
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesWindow));
        _game.Step(60);
        Assert.Null(_game.Find("goUpButton"));
        var scroll = _game.Find("scroll")!.Require<ScrollView>();
        // Position 1 is the top and 0 the bottom. The button can be found only away from the top,
        // so it is missing before this line and again after the tap.
        scroll.VerticalPosition = 0;
        _game.Step(2);
        _game.Tap("goUpButton");
        _game.Step(60);
        Assert.Equal((1, null), (scroll.VerticalPosition, _game.Find("goUpButton")));
    }

    [Fact]
    public void A_complete_group_is_rewarded_once()
    {
        Data.FirstCardsReceived = true;
        User.MaxCompletedMatch3Level = 42;
        Give("a1", "a2", "a3", "b1");
        EnterWorld();
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesMT));
        _game.Step(30);
        _game.Tap("tapToContinueText");
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesWindow));
        _game.Step(60);
        // Taken after the album has opened, so that only the reward of the group, 50 coins, lies
        // between the two readings.
        int money = Money;
        // The first tap collects the reward of the complete group a, the second one opens its
        // page. A reward paid per tap would give 100.
        _game.Tap("CollectiblesGroupIcon");
        _game.Tap("CollectiblesGroupIcon");
        Assert.Equal(money + 50, Money);
        Assert.Equal(["a"], Data.GroupRewards);
        // The second tap has opened the page.
        _game.StepUntil(static () => Views.IsShowing(Window.CollectiblesGroupWindow));
        _game.Step(120);
        Assert.True(Views.GetInputEnabled());
        // Opening the page of group a marks its three cards as seen; b1 belongs to another group
        // and stays new.
        Assert.Equal(["b1"], Data.NewCollectibles);
    }

    static CollectibleGroupModel CreateGroup(string id) => new()
    {
        GroupId = id, Weight = 1,
        CollectCollectionReward = RewardModel.OfCoins(50),
        Collectibles = [new() { Id = id + "1" }, new() { Id = id + "2" }, new() { Id = id + "3", IsRare = true }],
    };

    static void Give(params string[] cards)
    {
        foreach (string card in cards) new CollectibleRewardItem { targetCollectibleId = card }.Apply(User, RewardSource.NONE, RunningGame.System);
    }

    /// <summary>
    /// Restarting the scene enters the world anew even if it is already open. The change finishes
    /// only while the game is stepped, hence the wait.
    /// </summary>
    void EnterWorld()
    {
        var showing = Views.Show(Scene.World, needToRestartScene: true);
        _game.StepUntil(() => showing.IsCompleted);
    }
}
