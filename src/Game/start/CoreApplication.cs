/*
 * Sets up process-wide services when the component is created, builds the SystemController in the
 * first frame, and relays focus, pause and quitting to it. OnCreate runs before _game exists, so
 * the handlers registered there reach the game through _game or User with null checks. Play may be
 * called before or after the first frame, and _isPlayed bridges the two cases. OnDestroy detaches
 * the event handlers first and then disposes of the game and closes the log.
 */
using analytics;
using cheats;
using core;
using engine;
using engine.content;
using engine.scene;
using engine.tasks;
using match3.control;
using model.config;
using server;
using sound;

namespace start;

/// <summary>
/// The start-up object: prepares what the whole process shares, starts the game in its first frame, and notifies it when the window loses focus, is
/// suspended or closes.
/// </summary>
public sealed class CoreApplication(IContentCatalogue content) : Component, IGameTime
{
    /// <summary>Makes every run of a script the same.</summary>
    const int StagedSeed = 1;

    SystemController? _game;
    bool _isPlayed;

    /// <summary>
    /// Null until the game and its GameController exist, so the focus, pause and quit handlers skip
    /// saving before then.
    /// </summary>
    UserController? User => _game?.GameController?.UserController;

    /// <summary>Opens the first scene. Without this call, the controllers exist, but nothing is shown.</summary>
    public void Play()
    {
        // Before the first frame _game is still null, so only this flag is kept and OnFirstFrame
        // starts the game. After that, the next line starts it directly.
        _isPlayed = true;
        _game?.Start().Forget();
    }

    /// <summary>Creates the object that starts everything else.</summary>
    public static CoreApplication Start(Engine engine, IContentCatalogue content) =>
        new Node("CoreApplication", engine.Root).Add(new CoreApplication(content));

    Task IGameTime.Delay(float seconds) => Wait.Seconds(seconds);

    protected override void OnCreate()
    {
        var application = Engine.Current.Application;
        VersionOrigin.SetStringVersion(application.Version);
        TestSwitches.Reset();
        CustomDebug.Init(DateTime.UtcNow);
        bool isTested = application.Arguments.Any(static argument => argument is InGameStats.Option or CheatCanvasController.Option);
        CustomDebug.Construct(new CustomDebugConfig { SendType = isTested ? CustomDebug.FILE_MASK | CustomDebug.CONSOLE_MASK : CustomDebug.FILE_MASK });
        ModelLog.Written += WriteModelLog;
        GameTime.Current = this;
        if (Engine.Current.IsStaged) TaskFacade.Use(new StagedTask());
        Chance.Begin(Engine.Current.IsStaged ? StagedSeed : null);
        StatisticController.ApplicationStart();
        application.FocusChanged += ChangeFocus;
        application.PauseChanged += ChangePause;
        application.BeforeQuit(StopSoundsAndDownloads);
        application.BeforeQuit(CountWin);
        // The lambda looks up User only when the program quits. While OnCreate runs, _game is
        // null, so there is no UserController to bind to yet.
        application.BeforeQuit(() => User?.SaveBeforeQuit() ?? Task.CompletedTask);
        application.BeforeQuit(StatisticController.Dispose);
        application.BeforeQuit(() => User?.EndSaving() ?? Task.CompletedTask);
        application.BeforeQuit(CloseLog);
        Node.Add<CoroutineHelper>();
        Node.Add<MainThreadDispatcher>();
    }

    protected override void OnFirstFrame()
    {
        var application = Engine.Current.Application;
        // Set before the constructor runs and cleared after it, so the flag stays true if the
        // constructor throws.
        application.HasFailed = true;
        _game = new SystemController(new BootScene(Node), content);
        application.HasFailed = false;
        if (_isPlayed) _game.Start().Forget();
    }

    protected override void OnDestroy()
    {
        // The application and ModelLog hold references to these handlers, which would keep this
        // object reachable and still be called after its end.
        Engine.Current.Application.FocusChanged -= ChangeFocus;
        Engine.Current.Application.PauseChanged -= ChangePause;
        ModelLog.Written -= WriteModelLog;
        _game?.Dispose();
        CustomDebug.Close();
    }

    Task CountWin()
    {
        // Does nothing if there is no board or it no longer exists, so quitting from another scene
        // counts no win.
        if (_game?.ViewManager.GetSceneController<GameFieldComponentController>() is { Exists: true } board) board.CountWin();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Leaving during a match sends "hide" for the level and then for the app, tells the
    /// notifications, and stops there. Returning sends "show", tells the notifications, starts a
    /// save without waiting for it, and informs the ServerController.
    /// </summary>
    void ChangeFocus(bool hasFocus)
    {
        StatisticController.ApplicationFocusChanged(hasFocus);
        if (!hasFocus && _game?.ViewManager.CurrentScene == Scene.Match3) StatisticController.SendLevelEvent("hide");
        StatisticController.SendActionsEvent("app", hasFocus ? "show" : "hide");
        _game?.GameController?.NotificationController.ChangeFocus(hasFocus);
        if (!hasFocus) return;
        User?.SaveUserData(addDelay: false).Forget();
        _game?.ServerController.OnApplicationFocus();
    }

    void ChangePause(bool isPaused)
    {
        if (isPaused) User?.SaveUserData(addDelay: false).Forget();
    }

    static Task CloseLog()
    {
        CustomDebug.CloseFile();
        return Task.CompletedTask;
    }

    static Task StopSoundsAndDownloads()
    {
        SoundManager.Destroy();
        AsyncHelper.Destroy();
        return Task.CompletedTask;
    }

    static void WriteModelLog(ModelLogLevel level, string text)
    {
        switch (level)
        {
            case ModelLogLevel.Error: Log.Error(text); break;
            case ModelLogLevel.Warning: Log.Warning(text); break;
            default: Log.Info(text); break;
        }
    }
}
