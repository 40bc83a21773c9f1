/*
 * Starts sales and other local events on demand and shows their windows in chosen states. Most
 * paths run a start command, wait frame by frame until the controller or its goods are ready,
 * change the event's data, and open the window last. Start takes another way: it relaxes the
 * conditions of an event model and has the events updated at once. The asynchronous methods are
 * launched by the openers without being awaited, so an opener returns before its window is there.
 */
using cheats;
using core;
using engine.tasks;
using engine.ui.controls;
using events.moneybox;
using events.ruler;
using model.config;
using rewards;
using sales;

namespace samples;

/// <summary>Events that are active regardless of their dates.</summary>
static class EventSamples
{
    /// <summary>
    /// ShowLook is called while the dictionary is built, but it only returns a delegate. The sale
    /// itself starts when that delegate runs.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["Bank-sale"] = static game =>
        {
            Start(game, "bank_sale");
            game.ViewManager.Show(Window.Bank);
        },
        ["OneProduct_V1"] = ShowLook("one_product", Window.OneProduct_V1),
        ["OneProduct_V3"] = ShowLook("one_product", Window.OneProduct_V3),
        ["TwoProductsQuillmarket"] = ShowLook("two_product", Window.TwoProductsQuillmarket),
        ["TwoProductsQuillmarket_half_sold"] = static game => ShowSale(game, "two_product", Window.TwoProductsQuillmarket, sold: [0]).Forget(),
        ["TwoProductsSpecial"] = ShowLook("two_product", Window.TwoProductsSpecial),
        ["TwoProductsTeam"] = ShowLook("two_product", Window.TwoProductsTeam),
        ["LuckyProducts"] = ShowLook("two_product", Window.LuckyProducts),
        ["TwoProductsValentine"] = ShowLook("two_product", Window.TwoProductsValentine),
        ["TwoProductsCosmo"] = ShowLook("two_product", Window.TwoProductsCosmo),
        ["TwoProductsCosmo2"] = ShowLook("two_product", Window.TwoProductsCosmo2),
        ["TwoProductsPirate"] = ShowLook("two_product", Window.TwoProductsPirate),
        ["Pinata"] = ShowLook("two_product", Window.Pinata),
        ["StarterPackSale"] = ShowLook("starter_pack", Window.StarterPackSale),
        ["TwoProductsBattlePassSale"] = static game => ShowStampSale(game, "season_1").Follow(),
        ["TwoProductsBattlePassMasqueradeSale"] = static game => ShowStampSale(game, "season_2").Follow(),
        ["CollectionsSale"] = static game => ShowSale(game, "card_sale", sold: [0]).Forget(),
        ["ClanOfferWindow"] = static game => ShowSale(game, "clan_offer").Forget(),
        ["IndependenceDayOfferWindow"] = ShowLook("two_product", Window.IndependenceDayOfferWindow),
        ["ThreeProductsWindow"] = static game => ShowSale(game, "three_product", sold: [0]).Forget(),
        ["ThreeProductsWindow_last_piece"] = static game => ShowSale(game, "three_product", sold: [0, 1, 2]).Forget(),
        ["EndlessSaleWindow"] = static game => ShowParcels(game, claims: false).Forget(),
        ["EndlessSaleLite"] = static game => ShowParcels(game, claims: false, "endless_lite").Forget(),
        ["EndlessSaleWindow_claiming"] = static game => ShowParcels(game, claims: true).Forget(),
        ["UpSaleWindow"] = static game => ShowUpSale(game).Forget(),
        ["MoneyBox"] = static game => ShowMoneybox(game, Window.MoneyBox, coins: 1340).Forget(),
        ["MoneyBox_hungry"] = static game => ShowMoneybox(game, Window.MoneyBox, coins: 300).Forget(),
        ["MoneyBox_full"] = static game => ShowMoneybox(game, Window.MoneyBox, coins: 2000).Forget(),
        ["MoneyBoxStart"] = static game => ShowMoneybox(game, Window.MoneyBoxStart, coins: 0).Forget(),
        ["MoneyBoxLastChance"] = static game => ShowMoneybox(game, Window.MoneyBoxLastChance, coins: 1640).Forget(),
        ["MoneyboxHelp"] = static game => ShowMoneybox(game, Window.MoneyboxHelp, coins: 0).Forget(),
        ["MoneyboxMagicTime"] = static game => ShowMoneybox(game, Window.MoneyboxMagicTime, coins: 1340).Forget(),
        ["MoneyBox_bought"] = static game => Break(game).Forget(),
        ["SalesIconsContainer"] = static game =>
        {
            // The event is started before the container is shown, so that there is a sale to show
            // an icon for.
            Start(game, "one_product");
            game.ViewManager.Show(UiPanel.SalesIconsContainer);
        },
        ["RulerEventWindow"] = static game => ShowRuler(game, wins: 1).Forget(),
        ["RulerEventWindow_bursting"] = static game => ShowRuler(game, wins: 1, claims: true).Forget(),
    };

    /// <summary>
    /// Captures the id and the window, so that sales which differ only in their look need no lambda
    /// of their own.
    /// </summary>
    static Action<ISystemController> ShowLook(string id, Window look) => game => ShowSale(game, id, look).Forget();

    /// <param name="sold">Indices of the sold goods. The last of them was sold just now.</param>
    static async Task ShowSale(ISystemController game, string id, Window? look = null, int[]? sold = null)
    {
        // The command has to finish first, because the lookup below expects the controller to
        // exist.
        await CheatCommands.Run($"start {id}");
        var sale = game.GameController.LocalEventsController.GetEventControllerById<ProductSaleControllerBase>(id)!;
        while (!sale.WindowIsReady) await Wait.NextFrame();
        // Goods are marked in the order given, which makes the last index the most recent
        // purchase: 0, 1, 2 ends with 2. Null marks nothing. This waits for the window to be ready
        // but comes before it opens.
        foreach (int position in sold ?? []) sale.MarkGoodsPurchased(position);
        // Overrides the window in the sale's own settings, which OpenSaleWindow comes after.
        // Without a look the sale keeps its configured window.
        if (look is { } other) sale.Proto.MainWindow = other;
        sale.OpenSaleWindow();
    }

    /// <summary>The season chooses the look of the window.</summary>
    static async Task ShowStampSale(ISystemController game, string season)
    {
        // The season must have begun before the sale opens, since it decides how the window looks.
        await BattlePassSamples.Begin(game, season);
        await ShowSale(game, "stamp_sale");
    }

    static async Task ShowUpSale(ISystemController game)
    {
        await CheatCommands.Run("start up_sale");
        game.ViewManager.Show<BankUpSaleWindowController, BankUpSaleWindowParameter>(
            Window.UpSaleWindow, new BankUpSaleWindowParameter(game.SystemModel.BankModel.GetGoodsByPackId("coins_3")!, 1500, 2));
    }

    static async Task ShowParcels(ISystemController game, bool claims, string id = "endless_offer")
    {
        // The loop below then waits until the small parcel has a price above 0. Until then its
        // goods may be missing or without a price.
        await CheatCommands.Run($"start {id}");
        while (game.SystemModel.BankModel.GetGoodsByPackId("parcel_small") is not { Price: > 0 }) await Wait.NextFrame();
        game.GameController.Find<EndlessSaleController>()!.OpenMainWin();
        // The steps below look up the window as EndlessSaleWindow, so claiming fits the default
        // id, not a sale with another window.
        if (!claims) return;
        // Gives the window a second to appear before its button is looked up and pressed.
        await Wait.Seconds(1);
        // Raises the button's own click event, so the purchase takes the same path as a press by
        // the player.
        game.ViewManager.Get<InfiniteOfferWindowController>(Window.EndlessSaleWindow)!.Node.Find("buyButton")!.Require<Button>().Clicked.Invoke();
    }

    static async Task ShowMoneybox(ISystemController game, Window window, int coins)
    {
        await CheatCommands.Run("start moneybox");
        // Sets the coins only after the event has started. The loop below then holds back the
        // window until the controller reports that it is ready.
        await CheatCommands.Run($"piggy {coins}");
        while (game.GameController.Find<MoneyboxEventController>() is not { WindowIsReady: true }) await Wait.NextFrame();
        // This window needs a parameter object, unlike the others, which are shown by their id
        // alone.
        if (window == Window.MoneyboxMagicTime)
            game.ViewManager.Show<MoneyboxMagicTimeWindowController, MoneyboxMagicTimeParams>(window, new MoneyboxMagicTimeParams(20, null));
        else game.ViewManager.Show(window);
    }

    static async Task Break(ISystemController game)
    {
        // The full box is opened first, because the reward below is shown over it and names it as
        // the window to hide.
        await ShowMoneybox(game, Window.MoneyBox, coins: 2000);
        await Wait.Seconds(1);
        // The reward is taken from the goods of the running event, so the moneybox must still be
        // active here.
        game.GameController.RewardController.ApplyReward(new RewardWindowParameter
        {
            RewardModel = game.GameController.Find<MoneyboxEventController>()!.GetBankGoods().RewardModel!, RewardSource = RewardSource.BANK_REWARD,
            RewardTextType = RewardTextType.GreatChoice, RewardsWindowVFXTypes = [], PresentType = PresentType.PiggyBank,
        }, needWindow: true, new RewardStatisticData("purchase", "piggy_bank"), withHideWindow: Window.MoneyBox);
    }

    static async Task ShowRuler(ISystemController game, int wins, bool claims = false)
    {
        await CheatCommands.Run("start pinata_party");
        await CheatCommands.Run("steps 11");
        // With 11 steps reached and 4 received, steps are left to present. Both values are set
        // before the window opens.
        game.GameController.Find<RulerEventController>()!.Data.LastRecievedStep = 4;
        // Raises the user's highest completed level, so the wins are a difference to the former
        // value and repeated calls add up.
        game.User.gameData!.MaxCompletedMatch3Level += wins;
        game.ViewManager.Show(Window.RulerEventWindow);
        if (!claims) return;
        // The claim button is pressed only after three seconds, when the window has had time to
        // open and play.
        await Wait.Seconds(3);
        game.ViewManager.Get<RulerEventWindowController>(Window.RulerEventWindow)!.Node.Find("claim")!.Require<Button>().Clicked.Invoke();
    }

    static void Start(ISystemController game, string id)
    {
        // The id must belong to a configured event. The model itself is changed below: -1 lies
        // below any real time or level, so neither condition holds the event back.
        var model = game.SystemModel.EventsModel.Events.Find(model => model.Id == id)!;
        (model.Conditions!.StartServerTimestamp, model.Conditions.CompletedLevel, model.DeactivateOnOutOfSync) = (-1, -1, false);
        // Makes the controller evaluate the changed conditions now, so callers can show the window
        // right after this method.
        game.GameController.LocalEventsController.UpdateEvents();
    }
}
