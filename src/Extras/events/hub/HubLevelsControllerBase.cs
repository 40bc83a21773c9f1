using hud;
using level;
using model.config;
using model.events.hub;
using model.user;

namespace events.hub;

/// <summary>The base class of events in the hub with their own levels, which give the currency of the event.</summary>
public abstract class HubLevelsControllerBase<TData, TModel, TStage>(TModel proto) : BaseHubEventController<TData, TModel, TStage>(proto),
    IHaveHubItems, IHaveLevels
    where TData : ActiveHubEventBase<TModel, TStage> where TModel : BaseHubEventModel where TStage : HubEventStage
{
    readonly UserGameData _levels = SystemController.User.gameData!;

    public int ItemCount => Data.itemCount;
    public int WonItems { get; private set; }
    public abstract Window HelpWindow { get; }

    /// <summary>Number of won levels in the episode, as stored in the player's record.</summary>
    protected abstract int CompletedLevels { get; set; }

    /// <summary>Null after the last episode.</summary>
    LevelSeries? Levels => Stage is { } stage ? GetLevels(stage) : null;

    /// <summary>Switches to the levels of the episode.</summary>
    public void SetupLevels()
    {
        if (Levels is { } series) _levels.SetData(series.Prefix, series.Count, CompletedLevels, Data.levelAttempts);
    }

    public bool MeetsHudMTConditions() => WonItems > 0;
    public void ResetHudMTConditions() => WonItems = 0;
    public abstract HudGain? GetHudGain();

    protected abstract LevelSeries GetLevels(TStage stage);

    protected virtual void ReportWon(int items) { }

    protected override void OnLevelCompleted(int oldValue, int newValue)
    {
        if (OnPause() || Levels is not { } series || !_levels.CheckPrefix(series.Prefix)) return;
        CompletedLevels = newValue;
        Data.itemCount += series.ItemsByWin;
        WonItems += series.ItemsByWin;
        ReportWon(series.ItemsByWin);
    }

    protected override void OnLevelAttemptsChanged(int value)
    {
        if (Levels is { } series && _levels.CheckPrefix(series.Prefix)) Data.levelAttempts = value;
    }
}
