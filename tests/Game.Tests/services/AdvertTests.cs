/*
 * Checks which conditions open an advert placement: its minimum level, its payment condition and
 * its daily limit. Availability is asked of SampleAdverts, while the game's own controller refuses
 * the same placement and still counts adverts in the shared state.
 */
using model.config;
using samples;
using services;

namespace tests.services;

public sealed class AdvertTests
{
    [Fact]
    public async Task Adverts_are_offered_to_matching_players_and_never_on_a_desktop()
    {
        using var game = new RunningGame();
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new() { Quantity = 1 },
            ADConfig = new ADConfig
            {
                AdAvailable = true,
                Placements = [new OrganizerAdData { Type = AdPlacementType.Organizer, PlacementActive = true, MinLevel = 10, DayWatchLimit = 2 }],
            },
        });
        game.Start();
        var user = RunningGame.System.User;
        var place = RunningGame.System.SystemModel.ADConfig.Placements[0];
        using var adverts = new SampleAdverts();
        var state = adverts.GetPlacementState<OrganizerAdState>()!;
        Assert.False(adverts.AdPlacementAvailable(state));
        user.MaxCompletedMatch3Level = 10;
        Assert.True(adverts.AdPlacementAvailable(state));
        Assert.False(RunningGame.System.GameController.AdvertisingController.AdPlacementAvailable(state));

        // The player has made no purchase, so the condition Yes shuts the placement.
        place.ActivePayment = AdPaymentCondition.Yes;
        Assert.False(adverts.AdPlacementAvailable(state));
        place.ActivePayment = AdPaymentCondition.No;
        // Two calls bring the day's count to the limit of 2, even though the results say that the
        // adverts were neither loaded nor shown. A limit of -1 then lifts the block without
        // resetting the counts.
        for (int i = 0; i < 2; i++)
            Assert.Equal(new BaseAdResult(false, false, true), await RunningGame.System.GameController.AdvertisingController.ShowAd(state));
        Assert.False(adverts.AdPlacementAvailable(state));
        place.DayWatchLimit = -1;
        Assert.True(adverts.AdPlacementAvailable(state));
        Assert.Equal((2, 2), (state.TotalWatchedCount, state.DayWatchedCount));
    }
}
