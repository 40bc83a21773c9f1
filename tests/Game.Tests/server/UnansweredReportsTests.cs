using server;

namespace tests.server;

public sealed class UnansweredReportsTests
{
    [Fact]
    public async Task Only_accepted_reports_get_a_new_id_next_time()
    {
        var reports = new UnansweredReports();
        List<string> ids = [];
        Assert.False(await Send(isTaken: false));
        Assert.True(await Send(isTaken: true));
        Assert.Single(ids.Distinct());
        Assert.True(await Send(isTaken: true));
        Assert.NotEqual(ids[0], ids[^1]);

        Task<bool> Send(bool isTaken) => reports.Send("Hello", id =>
        {
            ids.Add(id);
            return Task.FromResult(isTaken);
        });
    }
}
