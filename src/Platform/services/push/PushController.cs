/*
 * Guards the push service so that its exceptions end in the log and the statistics instead of
 * reaching the game. Register has to succeed first: until then, tags and events are dropped, not
 * queued, and the launch message reads as empty. After that, calls go through Tell, which names
 * the failed action in statistics.
 */
using analytics;
using core;
using engine;
using Newtonsoft.Json;

namespace services.push;

/// <summary>Provides access to the push service. Its failures do not affect the game.</summary>
public sealed class PushController(IPushService service) : BaseController
{
    const string Category = "pushWoosh";

    /// <summary>
    /// Holds the running or finished registration, so callers share one attempt. A result of false
    /// is kept as well and is not followed by another try.
    /// </summary>
    Task<bool>? _registering;

    public bool IsRegistered { get; private set; }

    public string LaunchNotification => IsRegistered ? service.LaunchNotification : "";

    /// <summary>Registers once per run. Returns true if the service may send messages.</summary>
    public Task<bool> Register() => _registering ??= RegisterPlayer();

    /// <summary>Does nothing for players who are not registered.</summary>
    public void SetTag(string name, object value) => Tell("set_tags_error", () => service.SetTag(name, value));

    /// <summary>
    /// The dictionary is built inside the action, so a duplicate name, which makes ToDictionary
    /// throw, is caught by Tell.
    /// </summary>
    public void SendPostEvent(string name, params (string Name, object Value)[] parameters) =>
        Tell("send_post_event_error", () => service.PostEvent(name, parameters.ToDictionary(static entry => entry.Name, static entry => entry.Value)));

    async Task<bool> RegisterPlayer()
    {
        var user = SystemController.User;
        StatisticController.SendActionsEvent(Category, "init");
        try
        {
            string token = await service.Register(user.statisticData.userId);
            StatisticController.SendActionsEvent(Category, "registered", token);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "The service for messages");
            StatisticController.SendActionsEvent(Category, "error", failure.Message);
            return false;
        }
        // Must be set before the next line, since Tell does nothing while it is false.
        IsRegistered = true;
        Tell("get_tags_error", () => StatisticController.SendActionsEvent(Category, "get_tags", JsonConvert.SerializeObject(service.Tags)));
        return true;
    }

    void Tell(string errorName, Action tell)
    {
        if (!IsRegistered) return;
        try
        {
            tell();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, "The service for messages");
            StatisticController.SendActionsEvent(Category, errorName, failure.Message);
        }
    }
}
