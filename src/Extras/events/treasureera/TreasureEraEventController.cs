using System.Globalization;
using core;
using hud;
using level;
using level.prelose;
using model.config;
using model.content;
using model.events.local;
using popups;
using rewards;
using views.kit.badges;

namespace events.treasureera;

/// <summary>
/// The buried village: won levels bring pickaxes, each of which uncovers a cell of a field. Players who find everything in a field get a reward.
/// </summary>
[Runs(LocalEventType.TreasureEra)]
public sealed class TreasureEraEventController(TreasureEraEventModel proto) : BaseLocalEventController<TreasureEraEventData, TreasureEraEventModel>(proto),
    IOpenedByIcon, INotificatorStateProvider, IHudMTController, IPreloseRegularPointProvider, IHaveCheats
{
    const string PickaxeSprite = "treasure_era_prelose_icon";

    int _gain;

    /// <summary>Whether the player was reminded of unused pickaxes or an unopened chest at the end.</summary>
    bool _isLastCallMade;

    /// <summary>The objects in the field, by number.</summary>
    public Dictionary<int, TreasureEraEventElement> ElementsOnField { get; } = [];

    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("pickaxes", "NUMBER gives pickaxes for the buried village", AddPickaxes)];

    /// <summary>Number of unused pickaxes.</summary>
    public int PickaxesLeft => Data.CollectedPickaxesCount - Data.UsedPickaxesCount;

    public TreasureEraEventStage Stage => Proto.Stages[Data.CurrentStage];

    /// <summary>The cells of the field, by column.</summary>
    public TreasureEraEventFieldPoint[][] Field => Data.CurrentLevelState ?? [];

    public override void Init()
    {
        base.Init();
        if (Data.CurrentLevelState == null) SetStage(0);
        else GenerateElementsData();
    }

    /// <summary>Returns the total number of cells in all fields, which is the largest useful number of pickaxes.</summary>
    public int MaxPickaxes() => Proto.Stages.Sum(CountCells);

    public bool IsPosExist(int x, int y) => x >= 0 && x < Field.Length && y >= 0 && y < Field[x].Length;
    public bool IsOpened(int x, int y) => IsPosExist(x, y) && Field[x][y].o;
    public bool IsElementCollected(int element) => Field.All(column => column.All(cell => cell.v != element || cell.o));
    public bool IsFieldCollected() => ElementsOnField.Keys.All(IsElementCollected);

    /// <summary>Uncovers a cell.</summary>
    /// <param name="element">Number of the object in the cell; -1 for none.</param>
    /// <returns>False without a pickaxe, or if the cell is already open.</returns>
    public bool TryOpenPoint(int x, int y, out int element)
    {
        element = -1;
        if (PickaxesLeft < 1 || !IsPosExist(x, y) || Field[x][y].o) return false;
        Field[x][y].o = true;
        element = Field[x][y].v;
        Data.UsedPickaxesCount++;
        // If the player leaves before the chest opens, the window must come back.
        if (IsFieldCollected()) _isLastCallMade = false;
        SaveData();
        return true;
    }

    /// <summary>Gives the reward for a completed field, and continues with the next one. The last one ends the event.</summary>
    /// <returns>False if something is still hidden.</returns>
    public bool TryFinishStage()
    {
        if (!IsFieldCollected() || !IsCurrent) return false;
        int stage = Data.CurrentStage;
        var reward = Stage.StageReward ?? new RewardModel();
        bool isLast = stage + 1 >= Proto.Stages.Count;
        if (!isLast) SetStage(stage + 1);
        Give(reward, stage, openAfter: isLast ? Window.Empty : Proto.MainWindow);
        if (isLast) Complete();
        return true;
    }

    public void OpenByIcon()
    {
        if (OnPause()) return;
        Data.PreviewShown = true;
        SystemController.ViewManager.Show(Proto.MainWindow);
    }

    public NotificatorState GetNotificatorState(out int count)
    {
        count = Math.Max(PickaxesLeft, 0);
        return count > 0 ? NotificatorState.Reward : NotificatorState.Disabled;
    }

    public bool MeetsHudMTConditions() => _gain > 0;
    public void ResetHudMTConditions() => _gain = 0;
    public HudGain GetHudGain() => new(PickaxeSprite, Proto.ResourceGroup, _gain);

    public PreloseProgress PreloseProgress => PreloseProgress.TreasureEra;
    public bool CanShowPreloseRegularPoint() => !OnPause() && !CheckTimesUp() && Data.CollectedPickaxesCount < MaxPickaxes();

    public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) => new(PickaxeSprite, GetEarned().ToString(CultureInfo.InvariantCulture),
        LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_LostRewards_op_hammer"));

    protected override TreasureEraEventData NewDataCreator(TreasureEraEventModel model) => new(model);

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (!OnPause() && !CheckTimesUp()) AddPickaxes(GetEarned());
    }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (OnPause() || Data.PreviewShown) return;
        Invite(Priority.AgeOfTreasureShowPreviewWindow, _ =>
        {
            if (Data.PreviewShown) return;
            Data.PreviewShown = true;
            SystemController.ViewManager.Show(Proto.PreviewWindow);
        });
    }

    /// <summary>Called in every frame after the end. Unused pickaxes remain usable until the next event begins.</summary>
    protected override void TimesUp()
    {
        ActionSystemController.RemoveAction(Priority.AgeOfTreasureShowPreviewWindow);
        if (SystemController.ViewManager.IsVisited(Proto.MainWindow)) return;
        if (PickaxesLeft < 1 && !IsFieldCollected()) Complete();
        else if (!_isLastCallMade)
        {
            _isLastCallMade = true;
            ActionSystemController.AddAction(
                Priority.AgeOfTreasureShowMainWindow, _ => SystemController.ViewManager.Show(Proto.MainWindow),
                // A chest is never held back.
                blockByLimit: !IsFieldCollected(), canInvokeWithoutDelay: true);
        }
    }

    /// <summary>Gives the rewards of all fields in which the remaining pickaxes would have found everything, even if it was in the last cells.</summary>
    protected override void EndForNextRun()
    {
        int stage = Data.CurrentStage, pickaxes = PickaxesLeft;
        int needed = IsFieldCollected() ? 0 : Field.Sum(static column => column.Count(static cell => !cell.o));
        var rewards = new List<IReward>();
        while (pickaxes >= needed)
        {
            rewards.AddRange(Proto.Stages[stage].StageReward?.rewards ?? []);
            pickaxes -= needed;
            if (++stage == Proto.Stages.Count) break;
            needed = CountCells(Proto.Stages[stage]);
        }
        if (rewards.Count > 0)
            Give(new RewardModel { rewards = rewards.Collapse() }, stage - 1, LocalizationManager.GetTranslation("treasure_era_left"));
        Complete();
    }

    static int CountCells(TreasureEraEventStage stage) => stage.Variants[0].Sum(static row => row.Length);

    /// <summary>Returns the number of pickaxes for a level. Hard levels give more.</summary>
    static int GetEarned() => (Features.Get<StartLevelController>().GetLevelDifficult() + 1) * Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    /// <param name="stage">The last completed stage.</param>
    /// <param name="description">A text below the rewards.</param>
    void Give(RewardModel reward, int stage, string description = "", Window openAfter = Window.Empty)
    {
        bool isLast = stage + 1 >= Proto.Stages.Count;
        var window = new RewardWindowParameter
        {
            RewardModel = reward, RewardSource = RewardSource.REWARD, PresentType = isLast ? PresentType.Present_4 : PresentType.Present_1,
            RewardTextType = isLast ? RewardTextType.GrandPrize : RewardTextType.StageCompleted, AdditionalDescription = description,
            RewardsWindowVFXTypes = isLast ? [RewardsWindowVFXType.Fireworks, RewardsWindowVFXType.Confetti] : [RewardsWindowVFXType.FireworksSingle],
        };
        bool isOpen = SystemController.ViewManager.IsShowing(Proto.MainWindow);
        Features.Get<RewardController>().ApplyReward(
            window, needWindow: true, new RewardStatisticData("treasure_era", (stage + 1).ToString(CultureInfo.InvariantCulture)),
            withHideWindow: isOpen ? Proto.MainWindow : Window.Empty, openAfter: openAfter);
    }

    void AddPickaxes(int count)
    {
        int before = Data.CollectedPickaxesCount;
        Data.CollectedPickaxesCount = Math.Min(MaxPickaxes(), before + count);
        _gain += Data.CollectedPickaxesCount - before;
    }

    /// <summary>Chooses a random field for a stage. The configured values are the chances that it is not mirrored.</summary>
    void SetStage(int index)
    {
        var variants = Proto.Stages[index].Variants;
        int[][] rows = variants[Chance.Play.Next(variants.Count)];
        if (Chance.Play.NextSingle() > Proto.HorizontalFlipChance) rows = [.. rows.Reverse()];
        if (Chance.Play.NextSingle() > Proto.VerticalFlipChance) rows = [.. rows.Select(static row => row.Reverse().ToArray())];
        Data.CurrentLevelState = [.. rows[0].Select((_, x) => rows.Select(row => new TreasureEraEventFieldPoint { v = row[x] }).ToArray())];
        Data.CurrentStage = index;
        GenerateElementsData();
    }

    void GenerateElementsData()
    {
        ElementsOnField.Clear();
        for (int x = 0; x < Field.Length; x++)
        {
            for (int y = 0; y < Field[x].Length; y++)
            {
                int element = Field[x][y].v;
                if (element < 0 || ElementsOnField.ContainsKey(element)) continue;
                int width = 1, height = 1;
                while (IsPosExist(x + width, y) && Field[x + width][y].v == element) width++;
                while (IsPosExist(x, y + height) && Field[x][y + height].v == element) height++;
                ElementsOnField[element] = new TreasureEraEventElement(x, y, width, height);
            }
        }
    }

    void Complete()
    {
        if (!IsCurrent) return;
        ActionSystemController.RemoveAction(Priority.AgeOfTreasureShowPreviewWindow);
        ActionSystemController.RemoveAction(Priority.AgeOfTreasureShowMainWindow);
        CompleteEvent();
        SaveData();
    }
}
