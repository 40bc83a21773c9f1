/*
 * Runs a started game on the sample quests and checks which quests are active once others are
 * completed. The constructor places the configuration before the start, because the game reads it
 * there, and then starts sweep by hand. Complete goes through the game's quest controller, and
 * Active shows the outcome as ids in the order of the player's list.
 */
using model.config;
using model.content;
using model.user;
using world.organizer;

namespace tests.world;

public sealed class QuestTests : IDisposable
{
    readonly RunningGame _game = new();

    public QuestTests()
    {
        _game.Content["configs", "main_config_bin"] = RecordCodec.Write(SampleQuests.Create());
        _game.Start();
        User.quests.StartQuest("sweep");
    }

    static UserData User => RunningGame.System.User;
    static QuestModel Line => RunningGame.System.SystemModel.Quests.QuestModel;
    static string Active => string.Join(' ', User.quests.ActiveQuests);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_quest_that_is_paid_for_opens_those_that_follow_it()
    {
        User.stars.Add(5, RewardSource.NONE);
        Assert.False(Complete("pier"));
        Assert.True(Complete("sweep"));
        Assert.False(Complete("sweep"));
        // Of 5 stars sweep took 2, which leaves exactly the 3 that pier costs. After that lamp, at
        // 1 star, can only be completed without paying.
        Assert.Equal(("pier lamp", 3), (Active, User.stars.GetValue()));
        Assert.True(Complete("pier"));
        Assert.False(Complete("lamp"));
        Assert.True(Complete("lamp", pays: false));
        Assert.Equal(("boat", 0), (Active, User.stars.GetValue()));
    }

    [Theory]
    [InlineData("", "", "first")]
    [InlineData("", "left", "left")]
    [InlineData("first", "", "left right")]
    [InlineData("first left gone", "", "right")]
    [InlineData("first left right", "", "end")]
    public void A_player_without_quests_gets_the_next_ones(string completed, string active, string expected)
    {
        var line = new QuestModel
        {
            Quests =
            [
                new() { id = "end" },
                new() { id = "first", isFirstQuest = true, nextQuestsId = ["left", "right"] },
                new() { id = "left", nextQuestsId = ["end"] },
                new() { id = "right", nextQuestsId = ["end", "unknown"] },
            ],
        };
        line.GenerateDependencies();
        User.quests.ClearQuests();
        User.quests.completedQuests.AddRange(completed.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        if (active != "") User.quests.StartQuest(active);
        // The constructor alone fills up the active quests, so the player's state has to be ready
        // before it.
        _ = new QuestController(line);
        Assert.Equal(expected, Active);
    }

    static bool Complete(string quest, bool pays = true) =>
        RunningGame.System.GameController.QuestController.TryCompleteQuest(Line.GetQuestById(quest)!, pays);
}
