using backend;

namespace tests.server;

public class BackendServerTests
{
    [Fact]
    public async Task Tells_the_time_in_milliseconds()
    {
        await using var server = await BackendServer.Start();
        using var client = new HttpClient { BaseAddress = server.Address };
        long before = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();
        long told = long.Parse(await client.GetStringAsync("/projects/quillmere/timeChecker.php"));
        Assert.InRange(told, before, DateTimeOffset.UtcNow.ToUnixTimeMilliseconds());
    }
}
