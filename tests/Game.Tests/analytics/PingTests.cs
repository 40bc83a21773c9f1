/*
 * Moves the clock of a served game by hand and lets PingChecker report through a handler that
 * answers in place of the server. The handler lists the kinds of the requests, and this list is
 * compared.
 */
using System.Net;
using analytics;
using spares.core;
using tests.server;

namespace tests.analytics;

/// <summary>Reports of frozen frames.</summary>
public sealed class PingTests
{
    [Fact]
    public void A_freeze_of_more_than_three_seconds_is_reported_once()
    {
        using var served = new ServedGame();
        var heard = new Heard();
        using var server = new StatisticServer(heard);
        var checker = new PingChecker(server, static () => ["enter", "level"], served);
        // The clock stands at 3, 4 and 5 seconds. Only the second check exceeds three, so the
        // expected reports are ping, then ping and anr, then ping.
        foreach (int seconds in new[] { 3, 1, 1 })
        {
            served.Now += TimeSpan.FromSeconds(seconds);
            Check();
        }
        // After this call another 4 seconds count as a new freeze.
        checker.GlobalUpdate();
        served.Now += TimeSpan.FromSeconds(4);
        Check();
        Assert.Equal(["ping", "ping", "anr", "ping", "ping", "anr"], heard.Names);

        void Check()
        {
            var checking = checker.Check(CancellationToken.None);
            served.Game.StepUntil(() => checking.IsCompleted);
        }
    }

    sealed class Heard : HttpMessageHandler
    {
        public List<string> Names { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            string body = await request.Content!.ReadAsStringAsync(cancellationToken);
            // An unknown body is listed whole, so a failed comparison shows it.
            Names.Add(body.Contains("&name=ping&") && body.Contains("enter%2Clevel") ? "ping" : body.Contains("&name=anr&") ? "anr" : body);
            return new HttpResponseMessage(HttpStatusCode.OK) { Content = new StringContent("ok") };
        }
    }
}
