/*
 * Tests two reporters of player milestones. In one test the class itself is the attribution
 * service: AttributionController calls SendEvent, which records id, type and data in _sent for
 * comparison. The other reads the events of NamedEventsController back from the game's log through
 * Named.
 */
using model.config;
using services.milestones;

namespace tests.services;

/// <summary>Reports to external analytics.</summary>
public sealed class MilestoneTests : IAttributionService
{
    readonly List<string> _sent = [];

    /// <summary>
    /// Completed tasks let Init finish synchronously, so the test needs no frames for it.
    /// </summary>
    Task<string> IAttributionService.Start(string userId) => Task.FromResult("""{ "campaign": "spring" }""");

    Task IAttributionService.SendEvent(string eventType, string? data, int id)
    {
        _sent.Add($"{id} {eventType}{data}");
        return Task.CompletedTask;
    }

    [Fact]
    public void The_service_receives_each_event_once_and_reports_where_the_player_came_from()
    {
        using var game = new RunningGame().Start();
        var player = RunningGame.System.User.statisticData;
        var attribution = new AttributionController(this);
        // Four days since installation become the "lt" value of 4 in the login event, so this is
        // set before Init.
        player.installTime = DateTimeOffset.UtcNow.AddDays(-4).ToUnixTimeSeconds();
        // Ids continue from a stored count; deleting it makes the first id 1.
        game.Engine.Preferences.Delete("AppsFlyerSendCountKey");
        Assert.True(attribution.Init().IsCompletedSuccessfully);
        Assert.Equal("spring", player.appsFlyerData.attribution.campaign);
        attribution.OnBankShow();
        attribution.OnBankShow();
        // Level 5 is not a milestone and leaves no event, while 6 gives af_level_start_6.
        foreach (int level in new[] { 5, 6 }) attribution.OnLevelStart(level);
        attribution.OnLevelWin(20);
        attribution.OnPurchaseConfirmed(4.99f, "USD", "coins");
        Assert.Equal(
            [
                """1 af_complete_registration{"arguments":[{"key":"af_registration_method","value":""}]}""",
                """2 af_login{"arguments":[{"key":"lt","value":"4"}]}""", "3 bankShow", "4 af_level_start_6",
                """5 af_level_achieved{"arguments":[{"key":"af_level","value":"20"}]}""",
                """6 af_purchase{"arguments":[{"key":"af_content_id","value":"coins"},{"key":"af_price","value":"4.99"},"""
                    + """{"key":"af_currency","value":"USD"},{"key":"af_revenue","value":"4.99"}]}""",
            ], _sent);
        Assert.Equal(1, player.appsFlyerData.sendCountBankShow);
    }

    [Fact]
    public void Every_total_that_a_player_passes_is_reported_once()
    {
        using var game = new RunningGame().Start();
        var player = RunningGame.System.User.statisticData;
        var events = RunningGame.System.ExternalController.NamedEventsController;
        int before = Named(game).Length;
        // A total of 4 passes 2; 25 passes 5, 10 and 20 together; the repeated 25 passes nothing
        // new.
        foreach (long paid in new[] { 4, 25, 25 })
        {
            player.ltv = paid;
            player.AddNewPurchase(new BankGoods(), 0);
        }
        events.OnVirtualPurchase("gamefield_booster", "BOOSTER_2");
        events.OnLevelStart(9);
        events.OnLevelStart(10);
        Assert.Equal(["rev_2", "rev_5", "rev_10", "rev_20", "buy_boosters", "buy_boosters_field_2", "level_start_10"], Named(game)[before..]);
    }

    /// <summary>
    /// Takes the last word of each matching line, so an event name must not contain a space.
    /// </summary>
    static string[] Named(RunningGame game) =>
        [.. game.LogText.Split('\n').Where(static line => line.Contains("named_events_logger")).Select(static line => line.Split(' ')[^1].Trim())];
}
