using core;
using engine;
using engine.tasks;
using hud;
using level;
using minigames.dressup;
using model.config;
using model.content;
using model.user;
using tutorial;

namespace minigames;

/// <summary>Offers mini-games between levels, one of each kind at a time, and remembers which ones the player has finished.</summary>
public sealed class MiniGamesController : BaseController, ITutorialCustomConditionChecker, IHaveCheats, IComeBeforeLevel, IReplacePlayButton, IDisposable
{
    readonly OrderedDictionary<string, IMiniGameController> _activeMiniGames = [];
    readonly Dictionary<string, MiniGameModelBase?> _loadedConfigs = [];
    bool _isChecking;

    /// <summary>Raised when a game whose content was missing can be played.</summary>
    public event Action? GameReady;

    public CustomDebug.Logger MiniGamesLogger { get; } = CustomDebug.RegisterLogger("mini_games_logger");

    public IEnumerable<Cheat> Cheats =>
        [new("minigame", "ID offers a mini-game now, at any level and even if it is finished", words => Offer(words[0]), 1)];

    string ITutorialCustomConditionChecker.TutorialName => "StartLevel";

    static MiniGamesModel Configuration => SystemModel.MiniGamesModel;
    static MiniGamesData Records => SystemController.User.MiniGamesData;

    /// <summary>Resumes the games that were offered in an earlier run, unless they have been disabled.</summary>
    public void Init()
    {
        if (!Configuration.IsActive) return;
        foreach (var game in Records.Active.Select(static record => record.Proto).OfType<MiniGameModelBase>().ToArray())
            if (Configuration.MiniGames.Find(listed => listed.Id == game.Id) is not { IsActive: false }) StartMiniGame(game);
        SystemController.ViewManager.ScenePreShown += OnScenePreShow;
    }

    public bool HasActiveMiniGame() => Configuration.IsActive && FindAvailable() != null;

    /// <summary>Opens the introduction of the first game that can be started.</summary>
    public void OpenStartWindow()
    {
        if (FindAvailable() is { } game) SystemController.ViewManager.Show(game.GetStartWindow());
    }

    /// <summary>Returns the button that replaces the play button, or null.</summary>
    public ShowButton? FindPlayButton() =>
        _activeMiniGames.Values.Select(static game => game.GetPlayButton()).Where(static button => button.CanShow)
            .Select(static button => (ShowButton?)button).FirstOrDefault();

    /// <summary>Tutorials about the play button wait until it is visible.</summary>
    bool ITutorialCustomConditionChecker.IsTutorialStartConditionTrue(string parameter) =>
        (FindPlayButton()?.ButtonName ?? nameof(UiPanel.PlayButton)) == parameter;

    /// <summary>Called by a game when its content is loaded.</summary>
    public void TellReady() => GameReady.Tell();

    public IReadOnlyList<IMiniGameController> GetControllers() => [.. _activeMiniGames.Values];

    /// <summary>Returns the active game of this type, or null.</summary>
    public T? GetController<T>() where T : class => _activeMiniGames.Values.OfType<T>().FirstOrDefault();

    public void StartMiniGame(MiniGameModelBase miniGameModel)
    {
        if (CreateController(miniGameModel) is not { } game) return;
        _activeMiniGames.Add(miniGameModel.Id, game);
        game.Init();
    }

    /// <summary>Ends a game permanently, with or without a win.</summary>
    /// <returns>False if it had already ended.</returns>
    public bool CompleteMiniGame(IActiveMiniGame miniGame)
    {
        if (miniGame.Proto is not { } game || !_activeMiniGames.Remove(game.Id)) return false;
        Records.Active.Remove(miniGame);
        Records.Completed.Add(game.Id);
        SystemController.UserController.SaveUserData().Forget();
        return true;
    }

    public void Dispose()
    {
        SystemController.ViewManager.ScenePreShown -= OnScenePreShow;
        foreach (var game in _activeMiniGames.Values) game.Dispose();
        _loadedConfigs.Clear();
        _activeMiniGames.Clear();
    }

    async Task Offer(string id)
    {
        var listed = Configuration.MiniGames.Find(game => game.Id == id) ?? throw new ArgumentException($"There is no mini-game '{id}'");
        if (_activeMiniGames.ContainsKey(id)) return;
        Records.Completed.Remove(id);
        if (await GetModel(listed) is { } game) StartMiniGame(game);
    }

    IMiniGameController? FindAvailable() => _activeMiniGames.Values.FirstOrDefault(static game => game.Available());

    IMiniGameController? CreateController(MiniGameModelBase game) => game.Type switch
    {
        MiniGamesType.None => null,
        MiniGamesType.DressUp => new DressUpMiniGameController((DressUpModel)game, this),
        _ => throw new ArgumentOutOfRangeException(nameof(game), game.Type, "No such kind of mini-game"),
    };

    void OnScenePreShow(Scene scene)
    {
        if (scene == Scene.World) Check().Forget();
    }

    /// <summary>Starts the games for which the player has reached the required level.</summary>
    async Task Check()
    {
        if (!Configuration.IsActive || _isChecking) return;
        _isChecking = true;
        try
        {
            foreach (var listed in Configuration.MiniGames)
                if (CheckCondition(listed) && await GetModel(listed) is { } game) StartMiniGame(game);
        }
        finally
        {
            _isChecking = false;
        }
    }

    static bool CheckCondition(MiniGameModel game)
    {
        int level = SystemController.User.MaxCompletedMatch3Level;
        return game.IsActive
            && !Records.Completed.Contains(game.Id)
            && !Records.Active.Exists(running => running.Proto is { } known && (known.Type == game.Type || known.Id == game.Id))
            && game.StartLevel <= level && level <= game.EndLevel
            && (game.Quest == "" || SystemController.User.quests.IsQuestCompleted(game.Quest))
            && game.EventPacks.InMemoryPacks.TrueForAll(SystemController.ExpansionController.IsPackDownloaded);
    }

    async Task<MiniGameModelBase?> GetModel(MiniGameModel listed)
    {
        if (_loadedConfigs.TryGetValue(listed.ConfigName, out var known)) return known;
        string document = await SystemController.ResourceManager.GetMiniGameFileAsync(listed.ConfigName)
            ?? throw new FileNotFoundException($"The mini-game {listed.Id} has no document '{listed.ConfigName}'");
        return _loadedConfigs[listed.ConfigName] = MiniGamesHelper.GetModelFromConfig(document, listed.Type);
    }
}
