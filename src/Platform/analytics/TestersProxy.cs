/*
 * Picks the route of a request by the testers' switch: null follows the system's default proxy,
 * "no" connects directly, and any other text is the host of an HTTP proxy.
 */
using System.Net;
using core;

namespace analytics;

/// <summary>Sends the game's reports through a host that testers choose.</summary>
sealed class TestersProxy : IWebProxy
{
    const int Port = 8888;

    public ICredentials? Credentials { get; set; }

    /// <summary>
    /// Read anew at each call, so both methods follow a changed switch.
    /// </summary>
    static string? Host => TestSwitches.Current.ProxyAddress;

    public Uri? GetProxy(Uri destination) => Host switch
    {
        null => HttpClient.DefaultProxy.GetProxy(destination),
        "no" => null,
        var host => new UriBuilder(Uri.UriSchemeHttp, host, Port).Uri,
    };

    public bool IsBypassed(Uri host) => Host == null ? HttpClient.DefaultProxy.IsBypassed(host) : Host == "no";
}
