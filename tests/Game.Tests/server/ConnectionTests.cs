/*
 * Checks how the game keeps time and reports its connection while the servers answer, answer late,
 * fail or cannot be reached. Most tests work on a ServedGame, whose clock, gate and connection
 * they change, and step the game until a result arrives. The requests of
 * A_failed_request_still_gets_an_answer end in the Failing handler instead and never reach a
 * server. The last test needs no request: it compares the text of a form with what is expected.
 */
using System.Net;
using model.config;
using server;
using views;

namespace tests.server;

public sealed class ConnectionTests : IDisposable
{
    /// <summary>
    /// The servers are three days ahead, so their time cannot be confused with that of this
    /// computer.
    /// </summary>
    readonly ServedGame _served = new(daysAhead: 3);

    static ServerController Server => RunningGame.System.ServerController;

    public void Dispose() => _served.Dispose();

    [Fact]
    public void The_servers_provide_the_time()
    {
        // The first scene already knows the date.
        Assert.InRange(RunningGame.System.SystemModel.ServerTime, _served.Now.ToUnixTimeMilliseconds(), _served.Now.ToUnixTimeMilliseconds() + 60_000);
        _served.Now += TimeSpan.FromDays(37);
        // Regaining the focus makes the game ask for the time again. Without it, the game would
        // not notice the jump of the server's clock.
        Server.OnApplicationFocus();
        _served.Game.StepUntil(() => RunningGame.System.SystemModel.ServerTime > _served.Now.ToUnixTimeMilliseconds() - 5000);
        var now = ServerController.GetServerTimeInSeconds();
        Assert.True(now.IsSync);
        // 3 days from the start and 37 from the jump make 40. A minute either way allows for the
        // running time of the test.
        Assert.InRange(now.ServerTime - now.LocalTime, 40 * 86400 - 60, 40 * 86400 + 60);

        ServedGame.Disconnect();
        Assert.False(_served.Wait(Server.CheckInternetAsync()));
        // Without a connection the time goes on from the last answer instead of standing still.
        _served.Game.StepUntil(() => ServerController.GetServerTimeInSeconds().ServerTime > now.ServerTime);
    }

    [Fact]
    public void A_late_answer_does_not_bring_a_lost_connection_back()
    {
        // From here on answers are held back, so the early check is still open when the connection
        // is lost.
        _served.Gate.Reset();
        var early = Server.CheckInternetAsync();
        ServedGame.Disconnect();
        Assert.False(_served.Wait(Server.CheckInternetAsync()));
        _served.Gate.Set();
        // The early check does get its answer now, but a newer check has already failed. The newer
        // result counts.
        Assert.False(_served.Wait(early));
    }

    [Fact]
    public void Everyone_learns_at_once_that_the_connection_is_back()
    {
        List<bool> states = [];
        Server.InternetStateChanged += states.Add;
        ServedGame.Disconnect();
        Assert.False(_served.Wait(Server.CheckInternetAsync()));
        _served.Connect();
        Assert.True(_served.Wait(Server.CheckInternetAsync()));
        // The event is raised on a change of state, not after every check.
        Assert.Equal([false, true], states);
        _served.Game.Step(60 * 12);
        Assert.Equal([false, true], states);
    }

    [Fact]
    public void Features_report_a_lost_connection_and_are_notified_when_it_returns()
    {
        int returns = 0;
        // The window must be in the content before the resource manager is initialized, or it
        // could not be shown.
        _served.Game.Content["core", "NoInternet"] = AuthoredViews.Find("NoInternet");
        RunningGame.System.ResourceManager.Initialize();
        ServedGame.Disconnect();
        Assert.False(_served.Wait(Server.CheckInetAndShowWindow(static () => { })));
        Assert.True(RunningGame.System.ViewManager.IsShowing(Window.NoInternet));
        // Requests without a connection end with false or null and do not throw, so their callers
        // need no handling of exceptions.
        Assert.False(_served.Wait(ServedGame.Requests.EventsRequestController.EventProgress("race-1", "session", 1)));
        Assert.Null(_served.Wait(ServedGame.Requests.ProfileRequestController.SendProfile()));
        Server.InternetReturn += () => returns++;
        // This is long enough for the game to check the connection by itself, which must not count
        // as a return.
        _served.Game.Step(60 * 12);
        Assert.Equal(0, returns);

        _served.Connect();
        // The test does not ask for a check here; the game has to discover the connection by
        // itself.
        _served.Game.StepUntil(() => returns > 0);
        _served.Game.Step(60 * 12);
        // Further checks confirm the connection, but the handler is not called again.
        Assert.Equal((1, true), (returns, Server.CheckInternet()));
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("timeout")]
    [InlineData("500")]
    [InlineData("no record")]
    public void A_failed_request_still_gets_an_answer(string failure)
    {
        using var client = new HttpClient(new Failing(failure));
        // The second value contains a space and an ampersand. Only the ampersand would break the
        // form, and only it is escaped, as the handler checks.
        var parameters = new OrderedDictionary<string, object?> { ["a"] = 1, ["b"] = "x y&z" };
        var envelope = ServedGame.Requests.DoRequestWithResponse<string>(client, "/get", parameters, null);
        Assert.Null(_served.Wait(envelope));
        // This answer arrives with a good status and is merely no JSON. The calls below do not
        // parse it and would rightly succeed.
        if (failure == "no record") return;
        Assert.False(_served.Wait(ServedGame.Requests.DoRequest(client, "/get", parameters, null)));
        Assert.Null(_served.Wait(ServedGame.Requests.DoRequestWithStringResponse(client, "/get", parameters, null)));
        Assert.Null(_served.Wait(ServedGame.Requests.DoRequestWithBinaryResponseAsync(client, "/get", parameters, null)));
    }

    [Fact]
    public async Task States_are_sent_in_a_form_whose_parts_are_not_escaped()
    {
        // Covers a value with special characters, a missing value and a file. The missing value
        // still becomes a part with an empty body, and the line break in the first one is sent
        // unchanged.
        var form = FormUpload.GetMultipartFormData(
            new() { ["device_id"] = "A&\n", ["dev"] = null, ["log"] = new FormUpload.FileParameter("text"u8.ToArray()) }, "B");
        Assert.Equal(
            "--B\r\nContent-Disposition: form-data; name=\"device_id\"\r\n\r\nA&\n\r\n--B\r\nContent-Disposition: form-data; name=\"dev\"\r\n\r\n\r\n"
            + "--B\r\nContent-Disposition: form-data; name=\"log\"; filename=\"log\";\r\nContent-Type: application/octet-stream\r\n\r\ntext\r\n--B--\r\n",
            await form.ReadAsStringAsync());
        Assert.Equal("multipart/form-data; boundary=B", $"{form.Headers.ContentType}");
    }

    sealed class Failing(string failure) : HttpMessageHandler
    {
        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            Assert.Equal("a=1&b=x y%26z", await request.Content!.ReadAsStringAsync(cancellationToken));
            // HttpClient reports a timeout as a TaskCanceledException. The answer with status 500
            // contains valid JSON, so it is the status alone that makes the request fail.
            return failure switch
            {
                "refused" => throw new HttpRequestException(failure),
                "timeout" => throw new TaskCanceledException(failure),
                "500" => new HttpResponseMessage(HttpStatusCode.InternalServerError) { Content = new StringContent("{}") },
                _ => new HttpResponseMessage { Content = new StringContent(failure) },
            };
        }
    }
}
