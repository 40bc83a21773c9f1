/*
 * Checks the events of the shared game configuration against the shop and the calendar. One test
 * sorts the offers by type and compares them with the shop's goods, using Holds to see what a pack
 * contains and GetPrice to value boosters in coins. The other two deal with times: repeated events
 * that share a place for their icon, and hunts that wait for the first hunt. The tests only read
 * Configuration, so they need no order among themselves.
 */
using model.config;
using model.content;
using model.events.local;

namespace tests.records;

/// <summary>Temporary offers, and their dates.</summary>
[Collection(nameof(GameContent))]
public class OfferTests
{
    static readonly SystemModel Configuration = GameContent.Shared.Configuration;

    /// <summary>Compares discounts with the permanent prices of the shop.</summary>
    [Fact]
    public void Offers_keep_what_they_promise()
    {
        var bank = Configuration.BankModel;
        // Only goods listed in some order of the bank count as the shop, so a pack sold solely
        // through an offer is not used as a measure of its own value.
        var shop = bank.Goods.Where(goods => bank.Orders.Any(order => order.Packs.Contains(goods.PackId))).ToList();
        // Takes the best comparison among the shop goods that the offer holds completely: a price
        // of 6 against 10 saves 40 %. Max throws on an empty sequence, so an offer that holds no
        // pack of the shop fails as well.
        double Save(BankGoods offered) => shop.Where(goods => Holds(offered, goods)).Max(goods => 100 * (1 - (double)(offered.Price / goods.Price)));
        void Check(BaseLocalEventModel offer, string packId, double discount)
        {
            var goods = bank.GetGoodsByPackId(packId)!;
            var report = goods.RewardModel!.GetReward<EventIdRewardItem>()!;
            Assert.Equal((offer.Id, packId), (report.eventId, report.packId));
            // A stated discount of 0 still demands more than 10 %. A moneybox is left out because
            // its coins are measured separately below.
            if (offer is not MoneyboxEventModel) Assert.True(Save(goods) > Math.Max(discount, 10), $"{packId} saves {Save(goods)} %");
        }
        foreach (var offer in Configuration.EventsModel.Events)
            switch (offer)
            {
                case BankEventModel sale: Check(sale, sale.packId, sale.Discount); break;
                case QuitEventModel sale: Check(sale, sale.packId, sale.Discount); break;
                case ProductSaleModel sale:
                    foreach (var card in sale.GetGoods().Where(card => card.saleType == SaleType.RealCurrencyBuy)) Check(sale, card.packId, card.Discount);
                    // With a discount of 20, boosters worth 1000 coins may cost from 1 to 800.
                    foreach (var card in sale.GetGoods().Where(card => card.saleType == SaleType.HardCurrencyBuy))
                        Assert.InRange(
                            card.hardCurrencyOffer!.Price.Value, 1, (1 - card.Discount / 100.0) * card.hardCurrencyOffer.RewardModel!.rewards.Sum(GetPrice));
                    break;
                case EndlessSaleModel parcels:
                    foreach (var step in parcels.Steps.Where(step => !step.IsFree())) Check(parcels, step.packId, 0);
                    Assert.All(parcels.Segments, segment =>
                    {
                        Assert.All(segment.StepIndexes, step => Assert.InRange(step, 0, parcels.Steps.Count - 1));
                        // The count selects the tail of the segment that is examined next, so it
                        // must lie between one step and all of them.
                        Assert.InRange(parcels.RepeatableCountAtLast, 1, segment.StepIndexes.Count);
                        // Otherwise there would be endless gifts.
                        Assert.Contains(segment.StepIndexes.TakeLast(parcels.RepeatableCountAtLast), step => !parcels.Steps[step].IsFree());
                    });
                    break;
                case MoneyboxEventModel box:
                    Check(box, box.packId, 0);
                    // If the best rate in the shop is 500 coins per unit of price and the box
                    // costs 3, the box must start with at least 1500 coins.
                    var mostCoins = shop.Max(goods => goods.RewardModel!.GetReward<MoneyRewardItem>()!.Value / goods.Price)
                        * bank.GetGoodsByPackId(box.packId)!.Price;
                    Assert.InRange(box.MinMoneyAmount, mostCoins, box.MaxMoneyAmount);
                    break;
                // The keys must run from 0 without a gap: three steps need 0, 1 and 2.
                case StartBoostersEventModel streak: Assert.Equal(Enumerable.Range(0, streak.StepsProto.Count), streak.StepsProto.Keys.Order()); break;
            }
    }

    [Fact]
    public void Events_alternate_in_their_places()
    {
        const int Hour = 3_600_000;
        // A delay equal to the duration passes here, since one run may end just as the next
        // begins. Events that share an icon's place need a real pause, which is demanded below.
        Assert.All(Configuration.EventsModel.Events.Where(found => found.IsRepeatable && found.Conditions?.IsByServerTime() == true),
            found => Assert.InRange(found.DurationInHours, 1, found.RepeatDelayInHours));
        foreach (var place in Configuration.EventsModel.Events.Where(offer => offer.IconGroupPriority != null)
            .GroupBy(offer => offer.IconGroupPriority!.placement))
        {
            Assert.All(place, offer => Assert.True(offer.Conditions!.IsByServerTime() && offer.RepeatDelayInHours > offer.DurationInHours, offer.Id));
            // Begins at the latest of the first starts, so that no difference below is negative
            // and the remainder gives the hours since the last run began.
            var begin = place.Max(offer => offer.Conditions!.StartServerTimestamp) / Hour;
            for (var hour = begin; hour < begin + 24 * 7 * 12; hour++)
            {
                // For a start at hour 100, a delay of 72 and a duration of 24, hour 250 gives 150
                // % 72 = 6, so the event runs. Hour 270 gives 26, so it does not.
                var running = place.Where(offer => (hour - offer.Conditions!.StartServerTimestamp / Hour) % offer.RepeatDelayInHours < offer.DurationInHours);
                Assert.True(running.Count() <= 1, $"{string.Join(" and ", running.Select(offer => offer.Id))} run at the same time");
            }
        }
    }

    /// <summary>
    /// A hunt begins at the level for which it is announced, at the same time as that day's other events. There is only one hunt at a time.
    /// </summary>
    [Fact]
    public void Hunts_by_the_calendar_wait_for_the_first_one()
    {
        var hunts = Configuration.EventsModel.Events.OfType<TreasureHuntEventModel>().ToLookup(hunt => hunt.IsRepeatable);
        var first = Assert.Single(hunts[false]);
        Assert.Null(first.IconGroupPriority);
        Assert.All(hunts[true], hunt =>
        {
            Assert.Equal(first.Id, hunt.Conditions!.CompletedEvent?.stageId);
            // A first hunt of 72 hours allows offsets from 72 to 168.
            Assert.InRange(hunt.Conditions.CompletedEvent!.timeOffsetHour, first.DurationInHours, 24 * 7);
        });
    }

    /// <summary>
    /// Each item needs a counterpart of the same SubType with at least its value: 500 coins are
    /// held by 600, but not by 400. Goods without rewards are held by every offer.
    /// </summary>
    static bool Holds(BankGoods offered, BankGoods goods) =>
        goods.RewardModel!.rewards.All(item => offered.RewardModel!.rewards.Any(other => other.SubType == item.SubType && other.Value >= item.Value));

    /// <summary>Returns the price in coins.</summary>
    static double GetPrice(IReward reward)
    {
        var booster = Configuration.Boosters.GamefieldBoosters.Single(booster => booster.type == ((GamefieldBoosterRewardItem)reward).boosterType);
        // Divides the price of a pack by its content first: a pack of 3 for 900 makes 300 each, so
        // a reward of 2 is worth 600.
        return (double)booster.price.Value / booster.amountInPack * reward.Value;
    }
}
