/*
 * Checks that times saved under a clock that ran ahead are pulled back, so that a player does not
 * wait for years. One test loads a state whose moments lie 1000 days in the future; the other lets
 * the server's time jump back while the game is open. Both then require the stored moments to lie
 * near the present.
 */
using core;
using model.config;
using model.user;
using tests.server;

namespace tests.start;

public sealed class StoredMomentsTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void After_a_clock_that_ran_ahead_nothing_waits_for_years()
    {
        const int days = 1000;
        // Most moments are in milliseconds, but ChatOpenTime is in seconds, hence the division by
        // 1000 below and the multiplication when it is checked.
        long now = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), later = now + days * TimeUtility.MillisecondsInDay;
        int today = TimeUtility.GetCurrentDay(now, atHour: 0);
        File.WriteAllText(Path.Combine(_folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            version = 1_000_000, MaxCompletedMatch3Level = 1, dailyLevels = { lastDay = today + days }, dailyBonusData = { lastPlayDay = today + days },
            dailyQuests_v2 = { resetQuestTime = later }, clansData = new ClansData { StickerSendTime = later, ChatOpenTime = later / 1000 },
            additionalLives = { LivesDictionary = { [LifeDataType.Default] = new AdditionalLifeData { EndlessTimer = later } } },
            newEvents = { offerReminderData = { lastReminderTime = later } }, battlePassData = { endTimestamp = later },
        }));
        using var game = new RunningGame(_folder).Start();
        var user = RunningGame.System.User;
        // A day of tolerance on both sides covers a change of day during the test.
        Assert.InRange(user.dailyLevels.lastDay, today - 1, today + 1);
        Assert.InRange(user.dailyBonusData.lastPlayDay, today - 1, today + 1);
        long soon = now + 2 * TimeUtility.MillisecondsInDay;
        // The lower limit is a second before now, as ChatOpenTime loses up to 999 milliseconds
        // when it is cut to whole seconds.
        Assert.All([user.dailyQuests_v2.resetQuestTime, user.clansData!.StickerSendTime, user.clansData.ChatOpenTime * 1000,
            user.additionalLives.GetLifeData(LifeDataType.Default).EndlessTimer, user.newEvents.offerReminderData.lastReminderTime], moment => Assert.InRange(moment, now - 1000, soon));
        // The servers know the end of the season.
        Assert.Equal(later, user.battlePassData.endTimestamp);
    }

    [Fact]
    public void Correcting_the_clock_while_the_game_is_open_leaves_nothing_waiting()
    {
        // The game starts with a server time 400 days ahead, and the sticker is stamped with that
        // time.
        using var served = new ServedGame(daysAhead: 400);
        var clan = RunningGame.System.User.clansData = new ClansData { StickerSendTime = RunningGame.System.SystemModel.ServerTime };
        served.Now = DateTimeOffset.UtcNow;
        // Only a new synchronization tells the game that the time went back, and it must correct
        // the state already in memory.
        var asking = RunningGame.System.ServerController.TrySyncTime();
        served.Game.StepUntil(() => asking.IsCompleted);
        // Zero is accepted too, as it means no waiting at all.
        Assert.InRange(clan.StickerSendTime, 0, served.Now.ToUnixTimeMilliseconds() + TimeUtility.MillisecondsInDay);
    }
}
