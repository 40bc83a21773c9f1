using System.Globalization;
using analytics;
using core;
using engine.tasks;
using hud;
using model.config;
using model.content;
using model.content.boosters;
using model.events.local;
using rewards;
using shop;
using tutorial;
using views.kit.badges;
using views.kit.characters;

namespace events.funnyducks;

/// <summary>
/// The duck pond: in every row, all ducks but one hide something. Players who find something continue with the next row, or take what they have.
/// After an empty duck they can pay to continue, or lose everything.
/// </summary>
[Runs(LocalEventType.FunnyDucks)]
public sealed class FunnyDucksEventController(FunnyDucksEventModel proto)
    : BaseLocalEventController<FunnyDucksEventData, FunnyDucksEventModel>(proto), IOpenedByIcon, INotificatorStateProvider, IHaveCheats
{
    /// <summary>Number of ducks, of which one hides nothing, except in the first row.</summary>
    public const int DucksInRow = 4;

    /// <summary>Already given, and shown when the pond is finished.</summary>
    RewardWindowParameter? _prize;

    /// <summary>The question that the player has not answered yet. The help and the shop lead back to it.</summary>
    public FunnyDucksQuestion Asked { get; set; }

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("ducks", "NUMBER moves to this row of the duck pond", GoToRow)];

    /// <summary>Number of rows between the shore and the island.</summary>
    public int RowCount => Proto.Steps.Count == 0 ? 0 : Proto.Steps[^1].IndexMax + 1;

    /// <summary>Price of the next try; null while it is free.</summary>
    public IPurchasable? TryPrice => Data.FreeTryAvailable || TutorialController.IsTutorialActive ? null : Proto.PaidTryCost;

    /// <summary>Price for continuing after an empty duck; null while it is free.</summary>
    public IPurchasable? SavePrice =>
        Data.CurrentSavePriceIndex < 0 ? null : Proto.SavePrices.ElementAtOrDefault(Math.Min(Data.CurrentSavePriceIndex, Proto.SavePrices.Count - 1));

    public void OpenByIcon()
    {
        SendStatistic("guessing", "icon");
        if (!OnPause()) SystemController.ViewManager.Show(Proto.MainWindow);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return Data.MainWindowShown ? NotificatorState.Disabled : NotificatorState.ActivityBig;
    }

    /// <summary>Whether a new try can start, which is not possible after the end.</summary>
    public bool CanStart() => Data.Phase == FunnyDucksPhase.Start && GetRemainingTime() > 0;

    /// <returns>False if the player cannot afford it.</returns>
    public bool TryStart()
    {
        var price = TryPrice;
        if (!CanStart() || !TryPay(price)) return false;
        Data.ResetTry();
        Data.TryCount++;
        SendStatistic("guessing_window", "start", price?.getPrice().Value ?? 0);
        Data.FreeTryAvailable = false;
        Begin(step: 0);
        return true;
    }

    /// <summary>Looks below a duck. The last one brings the grand prize, which is given at once; <see cref="PresentPrize"/> shows it.</summary>
    /// <returns>Null if it hides nothing.</returns>
    public IReward? Pick(int duck)
    {
        if (Data.Phase != FunnyDucksPhase.PlayerTurn || IsFoundEmpty(duck)) return null;
        var found = GetHidden(duck)?.Copy();
        if (found == null)
        {
            SendStatistic("guessing_window", "choose");
            Data.Phase = FunnyDucksPhase.Save;
            if (Data.FunnyDucksFails < Proto.AvailableFailsCount) Data.FunnyDucksFails++;
            else Data.CurrentSavePriceIndex++;
            SaveData();
            return null;
        }
        Data.CurrentRewards = Data.CurrentRewards.Append(found).CombineRewards();
        SendStatistic("guessing_window", "choose", 1);
        if (Data.CurrentStep + 1 < RowCount) Begin(Data.CurrentStep + 1);
        else _prize = PayOut(isGrandPrize: true, needWindow: false);
        return found;
    }

    /// <summary>Whether the player has found out that this duck hides nothing.</summary>
    public bool IsFoundEmpty(int duck) => duck == Data.EmptyTarget && (Data.EmptyTargetGone || Data.Phase == FunnyDucksPhase.Save);

    /// <summary>Returns what a duck in the row hides, or null.</summary>
    public IReward? GetHidden(int duck) => duck == Data.EmptyTarget ? null
        : Data.CurrentTargets.ElementAtOrDefault(Data.EmptyTarget >= 0 && duck > Data.EmptyTarget ? duck - 1 : duck);

    /// <summary>Replaces the pond by the window with the last prizes.</summary>
    public void PresentPrize()
    {
        if (_prize is not { } prize) return;
        _prize = null;
        RewardController.Present(prize, SystemController.ViewManager.IsShowing(Proto.MainWindow) ? Proto.MainWindow : Window.Empty).Forget();
    }

    /// <summary>Continues with the same row after an empty duck.</summary>
    /// <returns>False if the player cannot afford it.</returns>
    public bool TryPlayOn()
    {
        if (Data.Phase != FunnyDucksPhase.Save || !TryPay(SavePrice)) return false;
        SendStatistic("guessing_window", "play_on", SavePrice?.getPrice().Value ?? 0);
        Data.EmptyTargetGone = true;
        Data.Phase = FunnyDucksPhase.PlayerTurn;
        SaveData();
        return true;
    }

    /// <summary>Gives the player what they have found.</summary>
    public void Collect()
    {
        if (Data.Phase == FunnyDucksPhase.PlayerTurn && Data.CurrentRewards.Count > 0) PayOut(isGrandPrize: false, needWindow: true);
    }

    /// <summary>Ends the try, and loses what the player has found.</summary>
    public void GiveUp()
    {
        Asked = FunnyDucksQuestion.None;
        Data.ResetTry();
        SaveData();
    }

    /// <summary>Includes everything that the player has found: as numbers per kind, and combined in two texts.</summary>
    public void SendStatistic(string name, string action, int value = 0)
    {
        int[] endless = CountByBooster<EndlessStartBoosterRewardItem>(static found => found.boosterType),
            boosters = CountByBooster<GamefieldBoosterRewardItem>(static found => found.boosterType);
        int coins = CountFound<MoneyRewardItem>(), lives = CountFound<EndlessLiveRewardItem>();
        long firstPack = ((long)coins << 30) + ((long)endless[2] << 20) + ((long)endless[1] << 10) + endless[0];
        long secondPack = ((long)lives << 24) + ((long)boosters[2] << 16) + ((long)boosters[1] << 8) + boosters[0];
        StatisticController.SendActionsEvent(name, action, (int)GetRemainingTime(), Data.CurrentStep, value, Data.TryCount,
            endless[0], endless[1], endless[2], coins, lives, boosters[0], boosters[1], boosters[2],
            Proto.Id, firstPack.ToString(CultureInfo.InvariantCulture), secondPack.ToString(CultureInfo.InvariantCulture));
    }

    protected override FunnyDucksEventData NewDataCreator(FunnyDucksEventModel model) => new(model);

    /// <summary>
    /// Waits until the player has left the pond, even if they read its help or buy coins there, and until they have returned from a level. They keep what
    /// they have found.
    /// </summary>
    protected override void TimesUp()
    {
        var views = SystemController.ViewManager;
        if (views.IsVisited(Proto.MainWindow) || !views.CurrentSceneIsMeta || SystemController.LoaderController.IsShowed) return;
        StopUpdates();
        // The player could still have gone on without paying.
        if (Data.Phase == FunnyDucksPhase.Save && SavePrice == null) Data.Phase = FunnyDucksPhase.PlayerTurn;
        Collect();
        CompleteEvent();
        SaveData();
    }

    /// <summary>Creates new ducks with the prizes of a step.</summary>
    void Begin(int step)
    {
        Data.CurrentStep = step;
        Data.Phase = FunnyDucksPhase.PlayerTurn;
        Data.CurrentTargets = Proto.GenerateRandomRewards(step, step == 0 ? DucksInRow : DucksInRow - 1);
        Data.EmptyTarget = step == 0 ? -1 : Chance.Play.Next(DucksInRow);
        Data.EmptyTargetGone = false;
        SaveData();
    }

    /// <summary>Saves the rewards together with the end of the try.</summary>
    RewardWindowParameter PayOut(bool isGrandPrize, bool needWindow)
    {
        var rewards = Data.CurrentRewards;
        if (isGrandPrize) rewards.Add(MoneyRewardItem.OfCoins(Proto.GrandPrize));
        string step = isGrandPrize ? "GrandPrize" : Data.CurrentStep.ToString(CultureInfo.InvariantCulture);
        Asked = FunnyDucksQuestion.None;
        Data.ResetTry();
        var window = new RewardWindowParameter
        {
            RewardModel = new RewardModel { id = "FunnyDucksRewards", rewards = rewards.Collapse() }, RewardSource = RewardSource.FUNNY_DUCKS,
            PresentType = isGrandPrize ? PresentType.Present_4 : null, RewardTextType = RewardTextType.WellDone, RewardsWindowVFXTypes = [],
            RewardCharactersParameters = [new(SkeletonCharAssetsData.VozezaRewardCharacterAsset, CharacterPlacement.Left)],
        };
        if (isGrandPrize)
        {
            window.RewardTextType = RewardTextType.GrandPrize;
            window.AdditionalDescription = LocalizationManager.GetTranslation("reward_funny_ducks_text_bottom");
            window.RewardsWindowVFXTypes = [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti];
        }
        bool isOpen = SystemController.ViewManager.IsShowing(Proto.MainWindow);
        Features.Get<RewardController>().ApplyReward(
            window, needWindow, new RewardStatisticData("funny_ducks", step), withHideWindow: isOpen ? Proto.MainWindow : Window.Empty);
        return window;
    }

    static bool TryPay(IPurchasable? price) => price == null || Features.Get<BankController>().TryPurchaseVirtualItem(price, 0);

    int CountFound<T>() where T : IReward => Data.CurrentRewards.OfType<T>().Sum(static reward => reward.Value);

    int[] CountByBooster<T>(Func<T, TYPE> getType) where T : IReward =>
        [
            .. new[] { TYPE.BOOSTER_1, TYPE.BOOSTER_2, TYPE.BOOSTER_3 }.Select(
                type => Data.CurrentRewards.OfType<T>().Where(found => getType(found) == type).Sum(static found => found.Value)),
        ];

    void GoToRow(int row)
    {
        if (row >= 1 && row <= RowCount) Begin(row - 1);
    }
}
