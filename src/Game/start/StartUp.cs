using account;
using analytics;
using content;
using core;
using engine;
using engine.tasks;
using level;
using model.config;
using model.user;
using server;
using views.loader;
using views.resources;

namespace start;

/// <summary>
/// The steps from the executable to the first scene. Each is logged. If one fails, the screen shows which one, and the player can repeat it.
/// </summary>
sealed class StartUp(SystemController game, BootScene boot)
{
    /// <summary>Preference of new players who have not seen the first film to its end.</summary>
    const string OwedFilm = "OwedFilm";

    /// <summary>Shares of the progress bar.</summary>
    const float ContentLoaded = 0.6f, PlayerKnown = 0.8f;

    /// <summary>Players of test levels can play all of them.</summary>
    const int AllLevels = 100_000;

    /// <summary>Maximum number of damaged files that the player is shown.</summary>
    const int MostNamed = 3;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("start_logger");
    readonly IResourceManager _resources = game.ResourceManager;
    readonly ConfigurationLoader _configuration = new(game.ResourceManager);
    readonly PlayerLanguage _language = new(game.LocaleController);
    readonly ContentPacks _packs = new(game, boot.LoaderCanvas.Node);

    /// <summary>Completes when a newer configuration is loaded, or is known to be unavailable.</summary>
    Task _update = Task.CompletedTask;

    /// <summary>Whether parts of the configuration come from the update, which may then be the cause of errors.</summary>
    bool _usesUpdate;

    /// <summary>The player's state before the update could change it.</summary>
    string? _beforeUpdate;

    string NewPlayer => _resources.GetDataFile("state.json") ?? throw new InvalidDataException("The state of a new player, 'state.json', is missing");

    static ResourceGroup[] NeededGroups => VersionUtility.IsMetaOffVersion()
        ? [ResourceGroup.core, ResourceGroup.configs, ResourceGroup.gui, ResourceGroup.fonts]
        : [ResourceGroup.core, ResourceGroup.configs, ResourceGroup.fonts];

    static ResourceGroup[] BackgroundGroups => VersionUtility.IsMetaOffVersion()
        ? [ResourceGroup.profile_icons, ResourceGroup.vfx]
        : [ResourceGroup.gui, ResourceGroup.profile_icons, ResourceGroup.vfx];

    public async Task Run()
    {
        // Request the time early, so that it is known when the player's state is loaded.
        var time = game.ServerController.TrySyncTime();
        _update = InstallUpdate();
        if (!VersionUtility.IsMetaOffVersion()) new HardUpdateController().Check().Forget();
        await Step("the game's content", LoadContent);
        if (Engine.Current.Application.IsOpenTwice)
        {
            Engine.Current.Application.HasFailed = true;
            await Tell("OpenTwice", LocalizationManager.GetTranslation("Start_OpenText"));
            await Engine.Current.Application.Quit();
            return;
        }
        if (_resources.FindDamage() is { Count: > 0 } damaged) await NameDamage(damaged);
        else _resources.DamageFound += NameFirstDamage;
        await Enter(ReadPlayer, time, isRestart: false);
        StatisticController.SendOnline();
        _logger.LogInfo($"started in {Engine.Current.Clock.SinceLaunch:0.00} s");
    }

    /// <summary>Restarts the game with another state of the player, for example from the server.</summary>
    public async Task Restart(UserData user)
    {
        StatisticController.SendActionsEvent("system", "restart");
        UserController.KeepAside();
        game.StateConflictController.Adapt(user);
        await Enter(() => Task.FromResult(user), game.ServerController.TrySyncTime(), isRestart: true);
    }

    /// <summary>Goes from the loading screen to the first scene. If that fails because of the update, tries again without it.</summary>
    /// <param name="time">Completes when the servers have sent the time.</param>
    async Task Enter(Func<Task<UserData>> readPlayer, Task time, bool isRestart)
    {
        try
        {
            await Enter(readPlayer, time, isRestart, endsLastRun: isRestart);
        }
        catch (BadUpdateException)
        {
            if (_beforeUpdate is { } state) readPlayer = () => Task.FromResult(ReadBeforeUpdate(state));
            await Enter(readPlayer, time, isRestart, endsLastRun: true);
        }
    }

    async Task Enter(Func<Task<UserData>> readPlayer, Task time, bool isRestart, bool endsLastRun)
    {
        await Step("the loading screen", ShowLoadingScreen);
        if (endsLastRun) await Step("the last run", EndLastRun);
        await Step("the configuration", ReadConfiguration);
        await Step("the privacy policy", AskForPolicy);
        UserData stored = null!;
        await Step("the player's state", async () =>
        {
            stored = await readPlayer();
            await TakePlayer(stored);
        });
        await Step("the player's linked accounts", () => MatchAccounts(stored, isRestart));
        await Step("the player's language", () => _language.Choose(game.User));
        await Step("the newest texts", () => _language.Update(game.User));
        await Step("the player's variant of the game", ChooseVariants);
        await Step("the player's arrival", ReportPlayer);
        game.LoaderController.SetProgress(PlayerKnown);
        await Step("the player's content", _packs.Prepare);
        await Step("the player's day", () => LearnDay(time));
        await Step("the game's controllers", CreateControllers);
        await Step("the next level", LoadNextLevel);
        await Step("the game's pictures", () => Load(BackgroundGroups));
        await Step("the last win", WinController.CatchUp);
        game.LoaderController.SetProgress(1);
        await Step("the first scene", ShowFirstScene);
    }

    async Task Step(string name, Func<Task> step)
    {
        while (true)
        {
            _logger.LogInfo(name);
            try
            {
                await step();
                Engine.Current.Application.HasFailed = false;
                return;
            }
            catch (Exception failure)
            {
                Engine.Current.Application.IsHurried = false;
                Log.Failure(failure, $"Starting failed at {name}");
                if (_usesUpdate)
                {
                    _usesUpdate = false;
                    game.SoftUpdateController.Refuse($"{name}: {failure.Message}");
                    throw new BadUpdateException();
                }
                Engine.Current.Application.HasFailed = true;
                string text = LocalizationManager.GetTranslation("Start_FailureText");
                await AskToTryAgain(text == "" ? failure.Message : string.Format(text, failure.Message));
            }
        }
    }

    async Task AskToTryAgain(string reason)
    {
        if (await Tell(nameof(StartFailure), reason)) return;
        // Without any content, an error can only be logged.
        await Engine.Current.Application.Quit();
        throw new OperationCanceledException();
    }

    Task<bool> Tell(string view, string reason) => StartFailure.Tell(view, boot.LoaderCanvas.Node, reason);

    async Task LoadContent()
    {
        _resources.Initialize();
        await Load(NeededGroups);
        _resources.LoadGroups(BackgroundGroups, ResourceSource.Constant, loadWithoutLoadsQueue: true);
    }

    /// <summary>Lists damaged files. The player can continue, because most of the game still works.</summary>
    async Task NameDamage(IReadOnlyList<string> files)
    {
        Log.Error($"Damaged or missing: {string.Join(", ", files)}");
        await Tell("DamagedContent", string.Format(LocalizationManager.GetTranslation("Start_DamageText"), string.Join(", ", files.Take(MostNamed))));
    }

    /// <summary>Lists only the first file, which is enough to suggest a new installation.</summary>
    void NameFirstDamage(string file)
    {
        _resources.DamageFound -= NameFirstDamage;
        NameDamage([file]).Forget();
    }

    async Task Load(ResourceGroup[] groups)
    {
        var wanted = _resources.LoadGroups(groups, ResourceSource.Constant, loadWithoutLoadsQueue: true);
        await wanted.LoadingTask;
        if (!wanted.IsLoaded) throw new InvalidDataException(string.Join(", ", wanted.ResourcesList.Select(static group => group.Failure).OfType<string>()));
    }

    async Task ShowLoadingScreen()
    {
        await _language.Restore();
        // This is a start, whatever scene the player comes from.
        game.LoaderController.ChangeInternalScene(Scene.NONE);
        await game.LoaderController.StartLoading(Scene.World, awaitSeconds: 0, needToLoadResources: false);
        game.LoaderController.SetProgress(ContentLoaded);
        Engine.Current.Renderer.ReadAhead();
    }

    async Task EndLastRun()
    {
        var scene = game.ViewManager.CurrentScene;
        await game.ViewManager.HideAll();
        game.LoaderController.Dispose();
        _resources.GetSceneResourceManager(scene)?.Release(Scene.NONE);
        game.Dispose();
    }

    async Task InstallUpdate()
    {
        await game.SoftUpdateController.Check();
        game.SoftUpdateController.CheckFiles();
    }

    async Task ReadConfiguration()
    {
        await _update;
        _usesUpdate = game.SoftUpdateController.IsInEffect;
        game.SystemModel = _configuration.ReadAll();
        if (_usesUpdate && game.SystemModel.Match3Levels.Quantity <= 0) throw new InvalidDataException("The update contains no levels");
    }

    async Task AskForPolicy()
    {
        if (VersionUtility.IsMetaOffVersion() || Engine.Current.Preferences.Has(AcceptPolicysWindowController.AcceptPolicy)) return;
        var view = await _resources.LoadPrefab("AcceptPolicys");
        if (view?.Clone(boot.LoaderCanvas.Node).Get<AcceptPolicysWindowController>() is not { } window) return;
        Engine.Current.Preferences.Set(OwedFilm, 1);
        await window.Accepted;
    }

    async Task<UserData> ReadPlayer()
    {
        var (user, loss) = await UserController.LoadState(NewPlayer, game.SystemModel.HardUpdateCondition.ContentVersion);
        if (loss != StateLoss.None) await TellOfLoss(user, loss);
        game.StateConflictController.RecogniseComputer(user);
        return user;
    }

    /// <summary>Explains that the player's state was damaged, and where they continue.</summary>
    Task TellOfLoss(UserData user, StateLoss loss)
    {
        string text = LocalizationManager.GetTranslation(loss == StateLoss.Latest ? "Start_SaveMended" : "Start_SaveDamaged");
        return Tell("DamagedSave",
            string.Format(text, loss == StateLoss.Latest ? TimeUtility.FormatMillisecondsToDayTime(user.saveTime) : Engine.Current.Application.DataFolder));
    }

    /// <summary>Returns the player as they were before the update, except that this start has already been counted.</summary>
    UserData ReadBeforeUpdate(string state)
    {
        var user = RecordJson.Read<UserData>(state);
        if (game.User != null) user.statisticData = game.User.statisticData;
        return user;
    }

    Task TakePlayer(UserData user)
    {
        if (_usesUpdate) _beforeUpdate = RecordJson.Write(user);
        // Otherwise time-limited rewards would lose the time during which the clocks are stopped.
        game.ServerController.GlobalUpdate();
        user.stateNeedValidate |= game.SoftUpdateController.NeedValidateState;
        game.User = game.StateValidator.ValidateState(user, NewPlayer, game.SystemModel);
        if (_usesUpdate) CheckUpdate(user, game.User);
        // Players who closed the game in another series start with the main one.
        (game.User.gameData ??= new UserGameData()).Reset();
        return Task.CompletedTask;
    }

    /// <summary>Checks that the update contains the player's quests and territory. Otherwise they would lose the town when the state is saved.</summary>
    /// <exception cref="InvalidDataException">They are missing.</exception>
    void CheckUpdate(UserData before, UserData after)
    {
        string[] quests = [.. before.quests.CompletedQuests, .. before.quests.ActiveQuests];
        bool areUnknown = quests.Length > 0 && Array.TrueForAll(quests, id => game.SystemModel.Quests.QuestModel.GetQuestById(id) == null);
        if (areUnknown || before.quests.completedQuests.Count > 0 && after.quests.completedQuests.Count == 0)
            throw new InvalidDataException("The update lacks the player's quests");
        if (after.worldState.CurrentTerritoryID is { Length: > 0 } place && game.SystemModel.WorldModel.GetTerritoryByID(place) == null)
            throw new InvalidDataException($"The update lacks {place}, where the player is");
    }

    /// <summary>
    /// Compares the player's states on the servers, because they may have continued on another device. Uses the newest one, or the one that the game
    /// restarts with.
    /// </summary>
    /// <param name="stored">The player's state before it was updated for this version of the game. The servers would take the changes for progress.</param>
    async Task MatchAccounts(UserData stored, bool isRestart)
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        if (isRestart && !await UserController.Adopt(stored)) return;
        var known = game.User;
        var guessable = await RenameAccounts(known);
        string?[] accounts = [.. known.userProfile.ServicesData.ServicesDictionary.Values.Select(static account => account.ServiceId)];
        // Without an account, the server keeps the state of this device, and must be told that the player has chosen another one.
        if (isRestart && accounts.Length == 0 && !known.userProfile.authed) accounts = [null];
        foreach (string? account in accounts)
            if (!await Match(account)) break;
        // The servers may have finished a save that the restart cancelled only after the first removal.
        foreach (string? account in guessable) await RemoveState(known, account);
        if (game.User != known) await TakePlayer(game.User);

        // Returns false if the disk refuses a newer state.
        async Task<bool> Match(string? account)
        {
            while (true)
            {
                var current = game.User;
                var result = await game.StateConflictController.Auth(RecordJson.Write(stored), start: true, force: false, account, dontRestart: false);
                // The answer for another account must not hide that the player has to choose.
                if (game.User == current) return result.SaveStateResult != SaveStateEnum.Conflict;
                stored = game.User;
                // The server only learns that this computer continues from there when the state is on the disk. If the game was killed in between, the
                // next start would replace it by the previous one.
                if (!await UserController.Adopt(stored)) return false;
            }
        }
    }

    /// <summary>Replaces account ids that others could guess, after the server has deleted the data stored under the old ones.</summary>
    /// <returns>The old ids.</returns>
    static async Task<List<string?>> RenameAccounts(UserData user)
    {
        List<string?> replaced = [];
        foreach (var account in user.userProfile.ServicesData.ServicesDictionary.Values.Where(AccountKey.IsGuessable))
        {
            if (AccountKey.GetId(account.ServiceType) is not { } id || !await RemoveState(user, account.ServiceId)) continue;
            replaced.Add(account.ServiceId);
            account.ServiceId = id;
        }
        return replaced;
    }

    static Task<bool> RemoveState(UserData user, string? account) =>
        ServerController.RequestController.SyncRequestController.RemoveState(RecordJson.Write(user), account);

    /// <summary>Waits for the server's time, because events, bonuses and quests depend on the real date.</summary>
    async Task LearnDay(Task time)
    {
        await time;
        game.ServerController.TimeSyncController.SetTimeZoneOffset();
        game.ServerController.GlobalUpdate();
        new StoredMoments(game.User, game.SystemModel).PutRight();
    }

    async Task ChooseVariants()
    {
        game.Silent = false;
        game.ChooseVariants();
        _configuration.ReadVariant(game.SystemModel, CONFIG.segmentation, game.FileNameFinderController);
        game.SegmentationController.Init();
        // A variant of the daily tasks only contains a part of the configuration, which is merged below.
        foreach (var config in Enum.GetValues<CONFIG>().Where(static config => config is not (CONFIG.segmentation or CONFIG.daily_quests)))
            _configuration.ReadVariant(game.SystemModel, config, game.FileNameFinderController);
        if (VersionOrigin.IsPlayTestVersion()) game.SystemModel.Match3Levels.Quantity = AllLevels;
        game.UpdateDailyQuestsModelModel();
        game.UpdateEventsModel();
        if (game.User.raw) FillNewPlayer();
        await game.User.Update(_resources);
    }

    static async Task ReportPlayer()
    {
        if (VersionUtility.IsMetaOffVersion()) TestLevels.SeparateStatistics(BaseController.SystemController.User);
        StatisticController.SendInstallOrEnter();
        // Otherwise new players who close the game before it saves would count as others next time.
        if (StatisticController.IsInstall && !VersionUtility.IsMetaOffVersion()) await UserController.Adopt(BaseController.SystemController.User);
    }

    /// <summary>Sets a new player's money, which tests can vary.</summary>
    void FillNewPlayer()
    {
        string postfix = game.FileNameFinderController.GetConfigPostfix(CONFIG.stateRaw);
        if (_resources.GetDataFile($"stateRaw{postfix}.json") is { } text) game.User.money = RecordJson.Read<UserData>(text).money;
        game.User.raw = false;
    }

    Task CreateControllers()
    {
        game.CreateControllers();
        LifeController.Check();
        SaveUpdated(game.GameController.UserController).Forget();
        return Task.CompletedTask;
    }

    /// <summary>Saves the state as it was adapted to this version and its update.</summary>
    static async Task SaveUpdated(UserController users)
    {
        await users.SaveUserData(sendServer: false);
        if (users.GetLastSavedState() != null) SoftUpdateController.EndValidation();
    }

    async Task LoadNextLevel()
    {
        // The saved state contains the last series, but not the progress in it.
        game.User.gameData?.Reset();
        if (VersionUtility.IsMetaOffVersion()) TestLevels.Prepare(game.User);
        var levels = game.GameController.StartLevelController;
        bool isLoaded = await levels.LoadNextLevel();
        if (_usesUpdate && !isLoaded && levels.CheckNextLevelExist()) throw new InvalidDataException("The update has a damaged level");
        if (!VersionUtility.IsMetaOffVersion()) return;
        if (!isLoaded) throw new InvalidDataException($"'{TestSwitches.Current.testLevelURL}' is not a playable level");
        TestLevels.ActivateStartBoosters(game.User.LevelData!, Engine.Current.Application.Arguments);
    }

    /// <summary>Starts to read the picture of the player's place, which is the largest of all.</summary>
    void ReadPlaceAhead()
    {
        var place = game.SystemModel.WorldModel.GetTerritoryByID(game.GameController.TerritoriesController.CurrentShowingTerritory);
        if (_resources.FindSprite(place?.SpriteName) is { } picture) Engine.Current.Renderer.ReadAhead(picture.Texture);
    }

    /// <summary>Shows the introductory film. Its last frame disappears when the first board is shown.</summary>
    Task ShowFilm()
    {
        game.GameController.CartoonController.SetDisableOnWorldLoaded();
        return game.GameController.CartoonController.Activate();
    }

    async Task ShowFirstScene()
    {
        // The first level comes before the world.
        bool isMatch3 = VersionUtility.IsMetaOffVersion() || game.User is { MaxCompletedMatch3Level: 0, LevelData: not null };
        var preferences = Engine.Current.Preferences;
        if (isMatch3 && preferences.Has(OwedFilm)) await ShowFilm();
        preferences.Delete(OwedFilm);
        preferences.Save();
        var scene = isMatch3 ? Scene.Match3 : await game.GameController.LevelCapController.ChooseFirstScene();
        game.LoaderController.ChangeInternalScene(scene);
        Engine.Current.Application.IsHurried = true;
        if (scene == Scene.World) ReadPlaceAhead();
        if (_resources.GetSceneResourceManager(scene) is { } content) await content.Load(scene);
        await game.ViewManager.Show(scene, needToRestartScene: true);
        Engine.Current.Application.IsHurried = false;
    }
}
