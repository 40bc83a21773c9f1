/*
 * Sends one report repeatedly through a callback that records each id: a null result keeps the id
 * for the next send, while true and false both count as answers, so four sends use three ids.
 */
using server;

namespace tests.server;

public sealed class UnansweredReportsTests
{
    [Fact]
    public async Task Only_answered_reports_get_a_new_id_next_time()
    {
        var reports = new UnansweredReports();
        List<string> ids = [];
        Assert.Null(await Send(isTaken: null));
        Assert.True(await Send(isTaken: true));
        Assert.Single(ids.Distinct());
        Assert.False(await Send(isTaken: false));
        Assert.True(await Send(isTaken: true));
        Assert.Equal(3, ids.Distinct().Count());

        Task<bool?> Send(bool? isTaken) => reports.Send("message", "Hello", id =>
        {
            ids.Add(id);
            return Task.FromResult(isTaken);
        });
    }
}
