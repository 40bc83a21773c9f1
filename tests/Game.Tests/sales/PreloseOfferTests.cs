using model.config;
using model.content;
using model.events.local;
using sales;
using tests.level;

namespace tests.sales;

/// <summary>A pack with moves for players who have run out of them.</summary>
public sealed class PreloseOfferTests
{
    [Fact]
    public void The_pack_saves_the_level_and_ends_the_offer()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        var system = RunningGame.System;
        system.SystemModel.BankModel.Goods = [
            new BankGoods { Id = "rescue", PackId = "rescue", Price = 2, StatisticPrice = 2, RewardModel = new RewardModel { rewards =
            [
                MoneyRewardItem.OfCoins(700),
                new EventIdRewardItem { type = RewardType.event_id, eventId = "offer", packId = "rescue" },
            ] } }];
        system.SystemModel.EventsModel.Events.Add(new QuitEventModel
        {
            Id = "offer", Type = LocalEventType.Quit, DurationInHours = 24, RepeatDelayInHours = 48, Conditions = new(),
            Segments = [new() { packId = "rescue" }],
        });
        var starting = system.GameController.LocalEventsController.ForceStart("offer");
        level.StepUntil(() => starting.IsCompleted);
        var offer = system.GameController.Find<QuitEventController>()!;
        offer.Data.SetPause(false);
        Assert.Empty(offer.GetHudIcons());
        level.Play();
        level.StepUntil(() => system.ViewManager.IsShowing(Window.PreloseWindow));
        level.Step(60);
        Assert.Single(offer.GetHudIcons());

        int before = system.User.money.GetValue(MoneyData.Types.Hard);
        var buying = offer.TryToBuy();
        level.StepUntil(() => level.Engine.Root.FindActive("payButton") != null);
        level.Step(60);
        level.Tap("payButton");
        level.Collect();
        level.StepUntil(() => level.IsPlaying);
        Assert.Equal((true, 700, 5),
            (buying.Result, system.User.money.GetValue(MoneyData.Types.Hard) - before, PlayedLevel.Screen!.LogicController.LogicCore.MovesCount));
        Assert.Null(system.GameController.Find<QuitEventController>());
    }
}
