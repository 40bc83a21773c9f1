using System.Net;
using core;

namespace analytics;

/// <summary>Lets testers read along what the game reports, on a host that they name.</summary>
sealed class TestersProxy : IWebProxy
{
    const int Port = 8888;

    public ICredentials? Credentials { get; set; }

    static string? Host => TestSwitches.Current.ProxyAddress;

    public Uri? GetProxy(Uri destination) => Host switch
    {
        null => HttpClient.DefaultProxy.GetProxy(destination),
        "no" => null,
        var host => new UriBuilder(Uri.UriSchemeHttp, host, Port).Uri,
    };

    public bool IsBypassed(Uri host) => Host == null ? HttpClient.DefaultProxy.IsBypassed(host) : Host == "no";
}
