/*
 * Runs one hub event for the player: it finds or creates the saved record, derives the status of
 * the current episode and packs both into a HubData for the cards. CreateDataAndLoadGroups has to
 * run before Init, because nearly everything else reads Data. Init starts
 * UpdateStageAndConditions, which waits for packs that are not downloaded and then activates the
 * listeners; CompleteEvent takes the same path for the next episode. Cards act on the event
 * through the delegates in HubData: unlocking spends keys and saves the record, playing closes the
 * hub and switches to Place.
 */
using core;
using engine.tasks;
using model.config;
using model.events.hub;
using tutorial;

namespace events.hub;

/// <summary>
/// The base class of events in the hub, with consecutive episodes. Each episode is unlocked with keys or money, and played in its own place.
/// </summary>
public abstract class BaseHubEventController<TData, TModel, TStage>(TModel proto) : BaseEventController, IHubEventController
    where TData : ActiveHubEventBase<TModel, TStage> where TModel : BaseHubEventModel where TStage : HubEventStage
{
    /// <summary>Seconds until the counter shows the payment, after the keys have flown.</summary>
    const float KeysFlight = 0.7f;

    /// <summary>
    /// Ends the download wait in UpdateStageAndConditions and keeps it from activating listeners
    /// after Dispose.
    /// </summary>
    bool _isDisposed;

    public TModel Proto => proto;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    /// <summary>The current episode; null after the last one.</summary>
    public TStage? Stage => Data.Stage;

    public int EnergyCost => Stage?.EnergyCost ?? 0;

    /// <summary>The scene of the event.</summary>
    public abstract Scene Place { get; }

    /// <summary>
    /// The first match wins. The null test comes first because KeyCost is read from Stage right
    /// after it, and a locked episode reports its keys even while the record is paused or new. With
    /// unlockedStageIndex 1 and stageIndex 2 the episode is locked; once both are 2 it is open.
    /// </summary>
    public HubStatus Status =>
        Stage == null ? HubStatus.AllStagesCompleted
        : !IsUnlocked ? Keys.Enough(Stage.KeyCost) ? HubStatus.CanBeUnlocked : HubStatus.NotEnoughKeys
        : Data.IsPaused() ? HubStatus.NeedToDownloadPacks
        : Data.isNew ? HubStatus.New
        : HubStatus.Active;

    protected override ResourceSource CurrentSource => ResourceSource.HubEvents;

    /// <summary>
    /// One balance for the user, so keys spent on one hub event are gone for the others.
    /// </summary>
    static HubKeysData Keys => SystemController.User.HubEvents.keysData;

    /// <summary>Whether the player can play the episode.</summary>
    bool IsUnlocked => Data.unlockedStageIndex >= Data.stageIndex;

    public override Task CreateDataAndLoadGroups()
    {
        var records = SystemController.User.HubEvents.Active;
        // A record must match in type as well as in id; among duplicates the first one is taken.
        var known = records.OfType<TData>().FirstOrDefault(record => record.id == Proto.Id);
        Data = known ?? NewDataCreator(Proto);
        // Only a new record is added, so calling this again finds it instead of adding a second
        // one.
        if (known == null) records.Add(Data);
        return Task.CompletedTask;
    }

    public override void Init()
    {
        Data.Init(SystemController);
        // Not awaited, so Init returns while packs may still be downloading.
        UpdateStageAndConditions().Forget();
    }

    public override void Dispose()
    {
        base.Dispose();
        _isDisposed = true;
    }

    /// <summary>Includes events whose episode is locked.</summary>
    public override bool OnPause() => !IsUnlocked || Stage == null || Data.IsPaused();

    public override string GetEventId() => Proto.Id;
    public override string Kind => Proto.Type.ToString();

    /// <summary>Called when the player has entered the event's scene.</summary>
    public void Enter() => Data.SetIsNew(false);

    /// <summary>
    /// Builds a snapshot: texts, rewards and key counts keep the values of this moment, while the
    /// three actions work on the live event.
    /// </summary>
    public HubData GetHubData()
    {
        bool isOver = Stage == null;
        // After the last episode stageIndex is past the end, so the last one still supplies title,
        // image and colour: with 3 stages and index 3, the minimum of 3 and 2 picks stage 2. The
        // list must hold at least one stage.
        var shown = Proto.Stages[Math.Min(Data.stageIndex, Proto.Stages.Count - 1)];
        // OnPause is true for a locked episode as well as for one waiting for packs, so both are
        // described as available rather than in progress.
        string description = isOver ? ScriptLocalization.EventHub_AllEpisodesComplete
            : OnPause() ? ScriptLocalization.EventHub_General_EpisodeAvailable
            : ScriptLocalization.EventHub_General_EpisodeInProgress;
        return new HubData
        {
            Id = Proto.Id, EventType = Proto.Type, Stage = Data.stageIndex, StageId = Stage?.Id ?? "", Status = Status,
            Title = Translate(shown.HubWindowModel?.Name), Image = shown.HubWindowModel?.MainImage ?? "", Color = shown.HubWindowModel?.HubColor ?? default,
            Description = string.Format(null, description, Data.stageIndex + 1),
            StageSteps = [.. GetRewardsBySteps().Select(step => new StageStepData(step.Key, IsRewardReceived(step.Key), step.Value))],
            EventStages = [.. Proto.Stages.Select(Describe)],
            Progress = isOver ? 100 : GetStageProgress(), LastActivity = Data.lastActivity, PacksId = Conditions?.PacksId ?? [],
            KeysNeeded = Stage?.KeyCost ?? 0, KeysAvailable = Keys.GetValue(), BankGoods = Stage?.BankGood,
            PlayAction = () => Play().Forget(), LastActivityAction = Data.UpdateLastActivityTime, UnlockAction = UnlockAction,
        };
    }

    public abstract void ReportPlace(string action);

    protected override bool IsNeeded(Scene scene) => scene == Place;

    protected override void ResetRecord() => Data.Reset();

    /// <summary>Returns the rewards within the episode, by step.</summary>
    protected abstract IReadOnlyDictionary<int, model.content.RewardModel> GetRewardsBySteps();

    protected abstract bool IsRewardReceived(int step);

    /// <summary>Returns the progress in the episode, in percent.</summary>
    protected abstract float GetStageProgress();

    /// <summary>Creates a record for a player who has not had the event before.</summary>
    protected abstract TData NewDataCreator(TModel model);

    protected override void Tick()
    {
        if (SystemController.ViewManager.CurrentSceneIsMeta && !OnPause()) Update();
    }

    /// <summary>Loads and resumes the current episode.</summary>
    protected virtual async Task UpdateStageAndConditions()
    {
        (Conditions, EventPacks) = (Stage?.Conditions, Stage?.EventPacks);
        // Conditions and EventPacks are cleared before this return, so nothing of the last episode
        // stays behind when the event is over.
        if (Stage is not { } stage) return;
        // An episode without a pack id gets no goods, and its card then hides the buy button.
        stage.BankGood = stage.packId == "" ? null : SystemModel.BankModel.GetGoodsByPackId(stage.packId);
        if (Conditions != null && !Conditions.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded))
        {
            // While the packs load, an unlocked episode reports NeedToDownloadPacks and Tick does
            // not call Update.
            Data.SetPause(true);
            var download = SystemController.ExpansionController.DownloadsPacks(Conditions.PacksId);
            await Wait.Until(() => download.IsPacksLoaded || _isDisposed);
        }
        // Dispose may have ended the wait before the packs arrived, so the episode must not be
        // resumed here.
        if (_isDisposed) return;
        Data.SetPause(false);
        ActivateListeners();
    }

    /// <summary>Ends the episode, and starts the next one.</summary>
    protected void CompleteEvent()
    {
        CompleteEvent(Proto.Id);
        EventAggregator.Invoke(new EventFinishEvent(Kind));
        // Stage is read anew, so this works on the episode the record points to by now. It is not
        // awaited: SaveData runs without waiting for a download.
        UpdateStageAndConditions().Forget();
        SaveData();
    }

    /// <summary>
    /// Compares the index with the record: at stageIndex 2, episodes 0 and 1 are completed at 100
    /// percent, 2 is the current one and later ones are locked at 0. A locked episode shows just
    /// its number, not its title. The current one counts as Next until it is unlocked and its packs
    /// are there, then as Active.
    /// </summary>
    EventStageData Describe(HubEventStage stage, int index)
    {
        var look = stage.HubWindowModel;
        string number = $"{ScriptLocalization.EventHub_General_Episode} {index + 1}", image = look?.StageImage ?? "";
        return index < Data.stageIndex
            ? new EventStageData($"{number}: {Translate(look?.Title)}", image, Translate(look?.InactiveDescription), HubStageStatus.Completed, 100)
            : index > Data.stageIndex ? new EventStageData(number, image, ScriptLocalization.EventHub_Episode_Locked, HubStageStatus.Locked, 0)
            : new EventStageData($"{number}: {Translate(look?.Title)}", image, Translate(look?.ActiveDescription),
                OnPause() ? HubStageStatus.Next : HubStageStatus.Active, GetStageProgress());
    }

    static string Translate(string? term) => string.IsNullOrEmpty(term) ? "" : LocalizationManager.GetTranslation(term);

    bool UnlockAction()
    {
        // Spend comes last because it takes the keys: when the event is over or the episode
        // already unlocked, the method returns false without paying. The record changes only after
        // a successful payment.
        if (Stage is not { } stage || IsUnlocked || !Keys.Spend(stage.KeyCost, KeysFlight)) return false;
        Data.Process(stage.Id);
        SaveData();
        return true;
    }

    /// <summary>Closes the hub and opens the event's scene.</summary>
    async Task Play()
    {
        var views = SystemController.ViewManager;
        views.ShowPanels = false;
        try
        {
            await views.AsyncHide(Window.EventHubWindow);
        }
        finally
        {
            // Brings the panels back even if hiding the window fails; in that case the scene is
            // not switched.
            views.ShowPanels = true;
        }
        await views.SwitchSceneAsync(Place);
    }
}
