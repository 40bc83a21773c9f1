/*
 * Stands in for the push service by writing tags and events to a log and keeping the tags in
 * memory, so they are gone after the program ends.
 */
using System.Globalization;
using core;

namespace services.push;

/// <summary>Replaces push messages on a desktop, where a closed game cannot show anything.</summary>
public sealed class DesktopPush : IPushService
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("push_logger");
    readonly Dictionary<string, object> _tags = [];

    public string LaunchNotification => "";

    public IReadOnlyDictionary<string, object> Tags => _tags;

    /// <summary>
    /// Completes at once and cannot fail, so PushController counts the player as registered after
    /// calling Register on a desktop.
    /// </summary>
    public Task<string> Register(string userId) => Task.FromResult($"desktop-{userId}");

    public void SetTag(string name, object value)
    {
        _tags[name] = value;
        _logger.LogTrace(string.Create(CultureInfo.InvariantCulture, $"{name} = {value}"));
    }

    public void PostEvent(string name, IReadOnlyDictionary<string, object> parameters) =>
        _logger.LogTrace($"{name} {string.Join(", ", parameters.Select(static entry => $"{entry.Key} = {entry.Value}"))}");
}
