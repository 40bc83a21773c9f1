/*
 * Claims each kind of prize several times and reads every new version of the saved file that it
 * catches on the way. In each version the money plus a prize still waiting must give the same sum,
 * so a crash at that moment would neither lose nor double it. The constructor starts a game with a
 * server and a configuration in which every prize is worth the same. The test then earns, saves,
 * claims and compares.
 */
using core;
using match3.model;
using model.config;
using model.content;
using model.user;
using rewards;
using server;
using tests.server;

namespace tests.level;

/// <summary>
/// A player who claims something twice, or closes the game during a claim, gets it once: every saved state contains either the prize or the right to
/// it. This is also why players can continue on any of their computers.
/// </summary>
public sealed class PaidOnceTests : IDisposable
{
    const int Prize = 70;

    /// <summary>
    /// Earn creates the right to a prize, Claim uses it, and IsWaiting tells whether the right
    /// still exists. IsWaiting takes the user as a parameter because it is asked about states read
    /// from the file as well as about the running game. For the daily gift, entering the world is
    /// itself the claim. A new kind of prize needs an entry here and a reward of Coins in the
    /// configuration below.
    /// </summary>
    static readonly Dictionary<string, (Action Earn, Action Claim, Func<UserData, bool> IsWaiting)> Claims = new()
    {
        ["a step of the pass"] = (
            static () =>
            {
                (User.battlePassData.id, User.battlePassData.endTimestamp) = ("spring", long.MaxValue);
                // The id has to be set before this, and the controller is initialised after the
                // data.
                User.battlePassData.Init();
                Game.BattlePassController.Init();
                // Step 1 costs one medal, so a single medal completes it without claiming its
                // prize.
                Game.BattlePassController.TakeMedals(1, needWindow: false, needIncreaseLastReceived: true);
            },
            static () => Game.BattlePassController.Claim(1, isPremium: false),
            static user => user.battlePassData.notReceivedFreeSteps.Contains(1)),
        ["a full page of the album"] = (
            static () => User.collectiblesData.CollectiblesCards.Add("a1"),
            static () => Game.CollectiblesController.TakeGroupReward(SystemModel.CollectiblesModel.CollectiblesGroups[0], static () =>
                Game.RewardController.ApplyReward(Coins, RewardSource.REWARD, new RewardStatisticData("collectibles", "a"))),
            static user => !user.collectiblesData.GroupRewards.Contains("a")),
        ["a place on the high road"] = (
            static () => User.levelCapData.sessionId = "run",
            static () => Game.LevelCapController.ShowTournamentReward(0, static () => { }),
            static user => user.levelCapData is { sessionId: "run", GetReward: false }),
        ["the gift of the day"] = (
            static () => User.dailyBonusData.lastPlayDay = TimeUtility.GetCurrentDay(ServerController.GetServerTimeInMilliseconds().ServerLocalTime, 0) - 5,
            static () => RunningGame.System.ViewManager.SwitchScene(Scene.World),
            static user => user.dailyBonusData.lastBonusDay == 0),
    };

    /// <summary>The first scene is a level, so the daily bonus waits until the test enters the world.</summary>
    readonly ServedGame _served = new(level: 0, prepare: static game => game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
    {
        Match3Levels = new Match3Levels { Quantity = 50 },
        BankModel = new BankModel
        {
            Goods = [new BankGoods { Id = "plain", PackId = "plain", Price = 5 }, new BankGoods { Id = "bonus", PackId = "bonus", Price = 8 }],
        },
        BattlePassesModel = new BattlePassesModel
        {
            availableAtLevel = 1,
            list = [new BattlePassModel { id = "spring", packId = "plain", packId2 = "bonus", steps = [new(), new() { Cost = 1, RewardModelFree = Coins }] }],
        },
        CollectiblesModel = new CollectiblesModel { CollectiblesGroups = [new CollectibleGroupModel { GroupId = "a", Collectibles = [new() { Id = "a1" }] }] },
        LevelCapModel = new LevelCapModel { Rewards = [new LeaderboardEventReward { rewardModel = Coins }] },
        DailyBonus = new DailyBonusModel { isActive = true, resourceGroup = ResourceGroup.configs, days = [Coins] },
    }));

    readonly RunningGame _game;

    public PaidOnceTests() => _game = _served.Game;

    /// <summary>
    /// The test receives the key and looks up the delegates itself, so each case is listed under a
    /// readable name.
    /// </summary>
    public static TheoryData<string> Names => [.. Claims.Keys];

    static SystemModel SystemModel => RunningGame.System.SystemModel;
    static GameController Game => RunningGame.System.GameController;
    static UserData User => RunningGame.System.User;
    static RewardModel Coins => RewardModel.OfCoins(Prize);

    public void Dispose() => _served.Dispose();

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_saved_state_contains_the_prize_or_the_right_to_it(string what)
    {
        var (earn, claim, isWaiting) = Claims[what];
        earn();
        _game.Step(5);
        int before = GetMoney(User);
        // Guards the test itself: without a waiting prize, the sums below would prove nothing.
        Assert.True(isWaiting(User));
        // Puts the unclaimed state on disk first, so the file exists and the loop below starts
        // from a state that still holds the right.
        var saving = Game.UserController.SaveUserData(sendServer: false, addDelay: false);
        _game.StepUntil(() => saving.IsCompleted);

        // The second claim follows in the same frame, before the first can have been saved.
        claim();
        claim();
        string file = Path.Combine(_game.Engine.Application.DataFolder, "qm_state.json"), last = "";
        // Runs repeatedly until the right is gone from the file. With 70 as the prize, a waiting
        // state counts as before + 0 + 70 and a claimed one as before + 70 + 0. A state with both
        // would give 140 more than before, and one with neither nothing.
        _game.StepUntil(() =>
        {
            string text = File.ReadAllText(file);
            if (text == last) return false;
            last = text;
            var written = RecordJson.Read<UserData>(text);
            Assert.Equal(before + Prize, GetMoney(written) + (isWaiting(written) ? Prize : 0));
            return !isWaiting(written);
        });
        // A late claim, after the prize has been saved, must not pay again either.
        claim();
        _game.Step(60);
        Assert.Equal(before + Prize, GetMoney(User));
    }

    static int GetMoney(UserData user) => user.money.GetValue(MoneyData.Types.Hard);
}
