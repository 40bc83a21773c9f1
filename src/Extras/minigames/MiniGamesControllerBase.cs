using core;
using engine;
using engine.tasks;
using hud;
using model.config;
using model.content;
using model.user;

namespace minigames;

/// <summary>The base class of active mini-games, with the player's record, the content and the conditions for playing.</summary>
public abstract class MiniGamesControllerBase<TModel, TData>(TModel proto, MiniGamesController miniGames) : BaseController, IMiniGameController
    where TModel : MiniGameModelBase where TData : MiniGamesActiveBase<TModel>
{
    /// <summary>Number of levels for which a paused game waits.</summary>
    const int PauseLevels = 2;

    /// <summary>The player that this game belongs to, who is replaced after a restart.</summary>
    readonly UserData _user = SystemController.User;

    bool _eventWaiting, _resourcesLoaded;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    public TModel Proto => proto;

    /// <summary>Whether the game has ended in this run and is not offered again.</summary>
    protected bool GameEnd { get; set; }

    public virtual void Init()
    {
        var records = _user.MiniGamesData.Active;
        var known = records.OfType<TData>().SingleOrDefault(record => record.proto == proto);
        Data = known ?? NewDataCreator(proto);
        if (known == null) records.Add(Data);
        LoadResources().Forget();
        CheckWaitState();
        _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        SystemController.ViewManager.SceneShown += SceneShown;
    }

    public abstract ShowButton GetPlayButton();
    public virtual Window GetStartWindow() => Window.Empty;
    public virtual bool Available() => CanShowButton();

    /// <summary>Returns whether to offer the game. It can only be entered once.</summary>
    public bool CanShowButton()
    {
        CheckWaitState();
        return !_eventWaiting && !GameEnd && !Data.GameStarted && _resourcesLoaded;
    }

    /// <summary>Ends the game permanently, with or without a win.</summary>
    public void CompleteMiniGame()
    {
        Dispose();
        if (miniGames.CompleteMiniGame(Data))
            SystemController.ResourceManager.ReleaseGroups(proto.EventPacks.ReleaseOnCompletePacks, ResourceSource.MiniGames, proto.Id, removeFromCache: true);
    }

    public void Dispose()
    {
        _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        SystemController.ViewManager.SceneShown -= SceneShown;
    }

    protected abstract TData NewDataCreator(TModel model);
    protected abstract void OnLevelCompleted(int oldValue, int newValue);
    protected abstract void SceneShown(Scene scene);

    protected void CheckWaitState()
    {
        _eventWaiting = Data.WaitLevel >= 0 && _user.MaxCompletedMatch3Level < Data.WaitLevel + PauseLevels;
        if (!_eventWaiting) Data.WaitLevel = -1;
    }

    async Task LoadResources()
    {
        var loading = SystemController.ResourceManager.LoadGroups(proto.EventPacks.InMemoryPacks, ResourceSource.MiniGames, proto.Id);
        await loading.LoadingTask;
        _resourcesLoaded = loading.IsLoaded;
        if (_resourcesLoaded) miniGames.TellReady();
        else Log.Error($"The content of the mini-game {proto.Id} cannot be loaded");
    }
}
