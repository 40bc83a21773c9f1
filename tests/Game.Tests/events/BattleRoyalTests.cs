using events.battleroyal;
using model.config;
using model.content;
using model.events.server;
using model.user;

namespace tests.events;

public sealed class BattleRoyalTests : ServerEventTests
{
    readonly BattleRoyalEventController _battle;

    public BattleRoyalTests()
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new BattleRoyalModel
            {
                Id = "battle_royal", Type = ServerEventType.BattleRoyal, StartLevel = 13, EventPacks = new EventPacks(), StagesCount = 7, maxSessionsCount = 3,
                BubbleNotifications = new() { Bubbles = [.. new[] { "2Stage", "Fail" }.Select(static id => new BubbleNotification { Id = id, BubbleModel = { LocaleId = id } })] },
                CountdownTime = 1000, FailFinishTime = 1000, Rewards = [.. Enumerable.Repeat(90, 100)],
            },
        ];
        _battle = Join<BattleRoyalEventController>();
        Assert.True(Served.Wait(_battle.StartSession()));
    }

    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    [Fact]
    public void Who_arrives_shares_the_treasure_once()
    {
        for (int i = 0; i < 7; i++) Win();
        Wait(_battle.GetLeaderboard());
        Assert.True(_battle.HasWon);
        Assert.InRange(_battle.Survivors.Count, 2, 40);
        int money = Money;
        _battle.Settle();
        _battle.Settle();
        Assert.Equal((money + 90, true), (Money, _battle.IsCountdown));
    }

    [Fact]
    public void Characters_talk_about_every_rock_and_every_fall()
    {
        Win();
        Win();
        Hear("2Stage");
        Pass(TimeSpan.FromMinutes(61));
        Served.Game.StepUntil(() => _battle.HasFallen);
        _battle.Settle();
        Pass(TimeSpan.FromSeconds(2));
        Served.Game.StepUntil(() => _battle.Data.State == SessionState.Waiting);
        Hear("Fail");
        Assert.False(Game.BubblesController.RemoveBubble("2Stage"));

        void Hear(string remark)
        {
            Wait(RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true));
            Served.Game.StepUntil(() => Game.BubblesController.RemoveBubble(remark) || Game.BubblesController.CheckBubbleShown(remark));
        }
    }

    [Fact]
    public void Who_takes_too_long_falls_and_may_set_out_again()
    {
        Win();
        int money = Money;
        Pass(TimeSpan.FromMinutes(61));
        Served.Game.StepUntil(() => _battle.HasFallen);
        _battle.Settle();
        Pass(TimeSpan.FromSeconds(2));
        Served.Game.StepUntil(() => _battle.Data.State == SessionState.Waiting);
        Assert.True(Served.Wait(_battle.StartSession()));
        Assert.Equal((money, 0), (Money, _battle.Data.CurrentStage));
    }
}
