/*
 * Checks sales, endless offers and the moneybox: which goods they offer, what stays fixed during a
 * run, and what Reset clears for the next one. Most tests pair a configuration with a data record
 * and then call Init, Process or Reset on the record. A sale writes the window it has drawn into
 * its configuration, where the tests read it. Random choices are checked by repeating them and
 * looking at the distinct results.
 */
using model.config;
using model.events.local;
using tests.user;

namespace tests.events;

public class SaleRecordTests : StateTest
{
    [Fact]
    public void A_sale_offers_each_segment_its_own_goods_unless_it_has_some_for_all()
    {
        var sale = new ProductSaleModel { Segments = [Segment("first"), Segment("second")], SegmentsIndexes = [0, 1, 5] };
        string Offered(int segment)
        {
            sale.SetSegment(segment);
            return Assert.Single(sale.GetGoods()).packId;
        }
        // The entry for segment 2 is 5, which lies beyond the two segments, so the last goods are
        // offered. The final 0 shows that switching back works. Goods set on the sale itself, as
        // below, win over those of a segment, and a sale with neither gives an empty list.
        Assert.Equal(["first", "second", "second", "first"], new[] { 0, 1, 2, 0 }.Select(Offered));
        sale.BankGoodsDatas = [new BankGoodsData { packId = "all" }];
        Assert.Equal("all", Offered(1));
        Assert.Empty(new ProductSaleModel().GetGoods());
    }

    [Fact]
    public void A_sale_draws_its_window_and_the_icon_that_goes_with_it()
    {
        Window[] windows = [Window.OneProduct_V1, Window.OneProduct_V3];
        var drawn = Enumerable.Range(0, 100).Select(_ =>
        {
            var sale = new ProductSaleModel { MainWindows = [.. windows], IconPrefabs = ["first", "second"] };
            new ProductSaleData(sale).Init(this);
            return (sale.MainWindow, sale.IconPrefab);
        });
        // Window and icon are drawn with the same index. A mixed pair would be a third distinct
        // value and fail the test; a hundred draws make it practically certain that both pairs
        // occur.
        Assert.Equal([(windows[0], "first"), (windows[1], "second")], drawn.Distinct().Order());
    }

    [Fact]
    public void A_sale_keeps_its_window_until_its_next_run()
    {
        Window[] windows = [Window.OneProduct_V1, Window.OneProduct_V3];
        var data = new ProductSaleData();
        Window Start()
        {
            // Each start gets a new configuration while the record stays, so only the record can
            // remember the window drawn earlier. Without a Reset, 50 starts must therefore agree;
            // with one before each start, both windows turn up.
            data.Proto = new ProductSaleModel { MainWindows = [.. windows] };
            data.Init(this);
            return data.Proto.MainWindow;
        }
        Assert.Single(Enumerable.Range(0, 50).Select(_ => Start()).Distinct());
        Assert.Equal(windows, Enumerable.Range(0, 100).Select(_ =>
        {
            data.Reset();
            return Start();
        }).Distinct().Order());
    }

    [Fact]
    public void A_new_run_of_a_sale_sells_everything_again()
    {
        var sale = new ThreeProductSaleData(new ThreeProductSaleModel()) { NeedsCardTurningAnimationIndex = 1 };
        sale.SetGoodsCount(2);
        sale.IsGoodsPurchased[1] = true;
        // A smaller count does not shorten the list: after Reset there are still two entries, both
        // false.
        sale.SetGoodsCount(1);
        sale.Reset();
        Assert.Equal([false, false], sale.IsGoodsPurchased);
        Assert.Null(sale.NeedsCardTurningAnimationIndex);
    }

    [Theory]
    [InlineData(2, "0 1 2 3 4 3 4 3 4", "4 3 4 3 4 3")]
    [InlineData(1, "0 1 2 3 4 4 4 4 4", "4 4 4 4 4 4")]
    [InlineData(5, "0 1 2 3 4 0 1 2 3", "4 0 1 2 3 4")]
    public void The_last_cards_of_an_endless_offer_come_again(int repeated, string taken, string lastInRow)
    {
        // Once the five steps are used up, the last RepeatableCountAtLast of them go round. With
        // 2, the cards after step 4 are 3, 4, 3, 4; with 5, the whole row starts again at 0.
        var offer = new EndlessSaleData(
            new EndlessSaleModel { RepeatableCountAtLast = repeated, Segments = [new EndlessSaleSegment { StepIndexes = [0, 1, 2, 3, 4] }] });
        var steps = new List<int>();
        for (int card = 0; card < 9; card++)
        {
            // NextStep counts from the current card, so 0 gives step 4 itself. Looking ahead must
            // not move the offer, or the steps collected afterwards would be shifted.
            if (card == 4) Assert.Equal(lastInRow, string.Join(' ', Enumerable.Range(0, 6).Select(offer.NextStep)));
            steps.Add(offer.CurrentStep());
            // Both ways of taking a card, directly or through a delivered pack, advance the offer
            // by one.
            if (card % 2 == 0) offer.ToNextIndex();
            else offer.Process("pack");
        }
        Assert.Equal(taken, string.Join(' ', steps));
    }

    [Fact]
    public void A_parcel_that_arrives_after_the_end_does_not_cost_the_first_gift_of_the_next_run()
    {
        var offer = new EndlessSaleData(
            new EndlessSaleModel { RepeatDelayInHours = 10, Segments = [new EndlessSaleSegment { StepIndexes = [0, 1, 2] }] });
        offer.Init(this);
        offer.Process("pack");
        Assert.Equal(1, offer.CurrentStep());
        offer.Reset();
        // The offer is now in its ten-hour pause, so this delivery must not advance it; otherwise
        // the next run would begin at step 1.
        offer.Process("pack");
        Assert.Equal(0, offer.CurrentStep());
    }

    [Theory]
    [InlineData(ListFilling.Append)]
    [InlineData(ListFilling.Replace)]
    public void The_steps_of_an_endless_offer_are_changed_by_their_position(ListFilling lists)
    {
        var offer = new EndlessSaleModel { Steps = [Step("a"), Step("b"), Step("c")] };
        var first = offer.Steps[0];
        // Steps are merged by position in both list modes: an empty object leaves its step
        // unchanged, a shorter list cuts nothing off, and a step past the end is added, as "d" is
        // below.
        RecordJson.Fill(offer, """{ "Steps": [{ "packId": "x" }, {}] }""", lists);
        Assert.Same(first, offer.Steps[0]);
        Assert.Equal(["x", "b", "c"], offer.Steps.Select(step => step.packId));
        RecordJson.Fill(offer, """{ "Steps": [{}, {}, {}, { "packId": "d" }] }""", lists);
        Assert.Equal(["x", "b", "c", "d"], offer.Steps.Select(step => step.packId));
    }

    [Fact]
    public void A_moneybox_fills_in_server_time_and_is_empty_after_its_pause()
    {
        // The local clock is moved away from Now, so a start at Now can't have come from it.
        SystemModel.LocalTime = Now - 5;
        var box = new MoneyboxEventData(new MoneyboxEventModel { RepeatDelayInHours = 10 }) { AlreadyShownFirstWindow = true };
        box.Init(this);
        box.AccumulatedAmount = 500;
        // A repeated Init keeps the start and the 500 collected. The saved progress value is
        // forgotten just once, although Init has run twice.
        box.Init(this);
        Assert.Equal((Now, 500, false), (box.startTimestamp, box.AccumulatedAmount, box.AlreadyShownFirstWindow));
        Assert.Equal(["forget mb_progress_value_current"], Calls);
        box.Reset();
        // Ten hours are 36,000,000 milliseconds, counted from the start of the run and not from
        // the Reset.
        Assert.Equal((0, Now + 36_000_000), (box.AccumulatedAmount, box.GetCooldownTimestamp()));
    }

    static ProductSaleEventSegment Segment(string pack) => new() { BankGoodsDatas = [new BankGoodsData { packId = pack }] };
    static EndlessSaleStepModel Step(string pack) => new() { packId = pack };
}
