/*
 * Checks that skipping to a quest rebuilds the player's progress in both directions: forward to
 * "boat", then back to "pier", with an unknown name in between. The sample quests have to be in
 * the content before the game starts, and a skip only counts once its task has ended without an
 * exception.
 */
using cheats;
using model.config;
using tests.world;

namespace tests.cheats;

public sealed class SkipQuestTests : IDisposable
{
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Developers_jump_to_a_quest()
    {
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(SampleQuests.Create());
        _game.Start();
        var user = RunningGame.System.User;
        user.stars.Add(3, RewardSource.NONE);
        Skip("boat");
        Assert.Equal(("sweep pier lamp", "boat"), (string.Join(' ', user.quests.completedQuests), string.Join(' ', user.quests.ActiveQuests)));
        Assert.Equal((3, 6, 6), (user.stars.GetValue(), user.stars.GetReceived(), user.MaxCompletedMatch3Level));
        // A name that no quest has must end without an error too, because Skip asserts success.
        Skip("nowhere");
        Skip("pier");
        Assert.Equal(("sweep", "pier lamp"), (string.Join(' ', user.quests.completedQuests), string.Join(' ', user.quests.ActiveQuests)));
        Assert.Equal(["hut"], user.worldState.GetCurrentTerritory().OpenedBuildings);
    }

    void Skip(string quest)
    {
        var skipping = new SkipQuestController().SkipQuest(quest);
        _game.StepUntil(() => skipping.IsCompleted);
        Assert.True(skipping.IsCompletedSuccessfully);
    }
}
