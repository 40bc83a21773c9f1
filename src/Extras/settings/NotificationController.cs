/*
 * Connects the player's state with the push service. Init or a later consent calls Register, which
 * runs FollowPlayer; once the service accepts, Describe sends the current state and Watch
 * subscribes to changes of it. The Send methods serve both, so a value has the same form at the
 * start and after a change. Separately from that, AskAtLevel listens from Init on and queues the
 * request window at configured levels. Dispose ends both kinds of subscription.
 */
using System.Globalization;
using account;
using analytics;
using clans;
using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using popups;
using services.push;

namespace settings;

/// <summary>
/// Asks players whether they want notifications, and reports their actions to the service that sends them. Nothing is reported without the player's
/// consent.
/// </summary>
public sealed class NotificationController : BaseController, IFollowAccount, IDisposable
{
    readonly UserData _user = SystemController.User;
    readonly PushController _push = SystemController.ExternalController.PushController;
    ClansData? _clan;
    bool _isFirstRun, _isWatching, _isDisposed;

    static NotificationSettings? Settings => SystemModel.NotificationModel.settings;

    int Lives => _user.additionalLives.GetLifeData(LifeDataType.Default).Value;
    bool HasEndlessLives => _user.additionalLives.GetEndlessTime(LifeDataType.Default) > 0;

    /// <summary>Starts the service for players who have agreed, in this or an earlier run.</summary>
    public void Init()
    {
        _isFirstRun = StatisticController.IsInstall;
        // A first run without an earlier registration starts with notifications switched off. In
        // other cases either a past registration or an active switch is enough to start the
        // service.
        if (_isFirstRun && !_user.alreadyRegisterNotification) _user.SetActiveNotification(false);
        else if (_user.alreadyRegisterNotification || _user.notificationIsActive) Register();
        _user.MaxCompletedMatch3LevelChanged += AskAtLevel;
    }

    /// <summary>Starts the service, because the player has agreed.</summary>
    public void Register() => FollowPlayer().Forget();

    public void ChangeFocus(bool hasFocus)
    {
        if (hasFocus) SendGameOpen();
        else SendPostEvent("Game close");
    }

    /// <summary>Reports an event that may lead to a notification.</summary>
    public void SendPostEvent(string name, params (string Name, object Value)[] parameters) => _push.SendPostEvent(name, parameters);

    /// <summary>Marks the player as a developer, who can receive test messages.</summary>
    public void SendIsDevUnik(bool isDeveloper) => _push.SetTag("dev unik", isDeveloper ? 1 : 0);

    public void TellLinked() => SendPostEvent("Install", ("sync", "TRUE"));

    /// <summary>Called when the player has entered a clan, or its name has changed.</summary>
    public void FollowClan()
    {
        // Detaches from the clan followed so far before taking the new one, so a name change is
        // reported once and the old clan no longer sends. After leaving, _clan may be null and an
        // empty name is sent.
        if (_clan != null) _clan.NameChange -= SendClan;
        _clan = _user.clansData;
        if (_clan != null) _clan.NameChange += SendClan;
        SendClan(_clan?.Name);
    }

    public void Dispose()
    {
        // Set first, so that a FollowPlayer still waiting for the service stops instead of
        // subscribing afterwards.
        _isDisposed = true;
        ActionSystemController.RemoveAction(Priority.NotificationWindow);
        _user.MaxCompletedMatch3LevelChanged -= AskAtLevel;
        // The handlers below are attached only after registration. If the settings were inactive,
        // _isWatching is true without them, and removing a handler that was not added does
        // nothing.
        if (!_isWatching) return;
        _user.LanguageChange -= SendLanguage;
        _user.userProfile.NameChange -= SendName;
        _user.additionalLives.ValueChanged -= SendLives;
        _user.additionalLives.EndlessChanged -= SendEndlessLives;
        _user.NotificationEnableChange -= SendSwitch;
        _user.MaxCompletedMatch3LevelChanged -= SendLevel;
        Features.Get<ClansController>().ClanEnter -= FollowClan;
        Features.Get<ClansController>().LeftFromClan -= FollowClan;
        if (_clan != null) _clan.NameChange -= SendClan;
    }

    static void ShowWindow()
    {
        // Takes out a request queued earlier under this priority before adding the new one, so
        // repeated calls don't pile up.
        ActionSystemController.RemoveAction(Priority.NotificationWindow);
        ActionSystemController.AddAction(
            Priority.NotificationWindow, static _ => SystemController.ViewManager.Show(Window.NotificationsWindow), canInvokeWithoutDelay: true);
    }

    async Task FollowPlayer()
    {
        // _isWatching is tested twice because two calls may both be waiting for the service; the
        // first to continue sets it and the other stops here.
        if (_isWatching || !await _push.Register() || _isWatching || _isDisposed) return;
        _isWatching = true;
        // Must come before the next line, which sets the flag tested here; the tag is thus sent
        // only at the first registration.
        if (!_user.alreadyRegisterNotification) _push.SetTag("Push Alerts Enabled", 1);
        _user.alreadyRegisterNotification = true;
        if (Settings is not { isActive: true }) _user.SetActiveNotification(false);
        else
        {
            Describe();
            Watch();
            if (_user.needShowNotificationWindow) ShowWindow();
        }
        // Sent directly, since SetActiveNotification above ran without the SendSwitch handler
        // attached.
        SendSwitch(_user.notificationIsActive);
    }

    void Describe()
    {
        if (_push.LaunchNotification is { Length: > 0 } message) StatisticController.SendActionsEvent("push", "enter", message);
        if (_isFirstRun) SendPostEvent("Install");
        SendName(_user.userProfile.userName);
        FollowClan();
        // The offset from UTC in seconds, with daylight saving: two hours ahead gives "7200".
        _push.SetTag("TimeZone", Write((int)TimeZoneInfo.Local.GetUtcOffset(DateTimeOffset.Now).TotalSeconds));
        _push.SetTag("Last Application Open", TimeProvider.System.GetLocalNow().DateTime.ToString("yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture));
        // One above the highest completed level: 10 completed gives "11". SendLevel counts the
        // same way, and both must stay in step.
        _push.SetTag("lvl tag", Write(_user.MaxCompletedMatch3Level + 1));
        _push.SetTag("AB testing", Settings!.abTestTag);
        _push.SetTag("dev cheat", VersionOrigin.IsReleaseVersion() ? 0 : 1);
        SendLanguage(_user.CurrentLanguage);
        SendGameOpen();
    }

    void Watch()
    {
        _user.LanguageChange += SendLanguage;
        _user.userProfile.NameChange += SendName;
        _user.additionalLives.ValueChanged += SendLives;
        _user.additionalLives.EndlessChanged += SendEndlessLives;
        _user.NotificationEnableChange += SendSwitch;
        _user.MaxCompletedMatch3LevelChanged += SendLevel;
        Features.Get<ClansController>().ClanEnter += FollowClan;
        Features.Get<ClansController>().LeftFromClan += FollowClan;
    }

    void AskAtLevel(int before, int level)
    {
        // Players with notifications on are not asked, nor is anyone while the settings are
        // missing or don't request it.
        if (Settings is not { needToShowRequestWindow: true } settings || _user.notificationIsActive) return;
        if (!new RepeatableLevelLogic { SpecificLevels = settings.levelsForRequest, ValueForRepeats = settings.repeatRequestLevelCount }.CheckConditions(level))
            return;
        // Kept in the user's data, so that FollowPlayer can queue the window again if it wasn't
        // shown; the window clears it on Show.
        _user.needShowNotificationWindow = true;
        ShowWindow();
    }

    static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);

    void SendSwitch(bool isOn) => _push.SetTag("Push in the game enabled", isOn ? 1 : 0);
    void SendLanguage(string? language) => _push.SetTag("Language", language ?? "");
    void SendName(string? name) => _push.SetTag("Name", name ?? "");
    void SendClan(string? name) => _push.SetTag("Clan name", name ?? "");
    void SendGameOpen() => SendPostEvent("Game open", ("Live value", Write(Lives)), ("Infinite lives", HasEndlessLives));

    void SendLevel(int before, int level)
    {
        SendPostEvent("lvl event", ("Number", Write(level + 1)));
        _push.SetTag("lvl tag", Write(level + 1));
    }

    void SendLives(LifeDataType type, int before, int value, int change)
    {
        // Ordinary lives are reported as an event, but not while endless lives run. Event lives
        // only set a tag: with a maximum of 5, a value of 5 gives 1 and 4 gives 0.
        if (type == LifeDataType.Default && !HasEndlessLives) SendPostEvent("Lives", ("Live value", Write(value)));
        else if (type == LifeDataType.Event) _push.SetTag("Energy full", value >= _user.additionalLives.GetMaxLivesCount(type) ? 1 : 0);
    }

    void SendEndlessLives(LifeDataType type)
    {
        if (type == LifeDataType.Default) SendPostEvent("Infinite lives");
    }
}
