using model.config;
using model.content;
using model.events.local;
using Newtonsoft.Json.Linq;
using tests.user;

namespace tests.events;

public class LocalEventRecordTests : StateTest
{
    [Theory]
    [InlineData(LocalEventType.StartBoosters)]
    [InlineData(LocalEventType.Moneybox)]
    [InlineData(LocalEventType.OneProduct)]
    [InlineData(LocalEventType.BankOffer)]
    [InlineData(LocalEventType.TwoProduct)]
    [InlineData(LocalEventType.Quit)]
    [InlineData(LocalEventType.EndlessSale)]
    [InlineData(LocalEventType.ThreeProduct)]
    [InlineData(LocalEventType.ClanOffer)]
    [InlineData(LocalEventType.UpSale)]
    [InlineData(LocalEventType.SecretRoom)]
    public void Every_kind_survives_in_the_configuration_and_in_the_state(LocalEventType type)
    {
        var model = Assert.Single(RecordJson.Read<LocalEventsModel>($$"""{"Events": [{"Type": {{(int)type}}}]}""").Events);
        var configured = (BaseLocalEventModel)new RecordFiller().Create(model.GetType());
        configured.Type = type;
        var json = RecordJson.Write(new LocalEventsModel { Events = [configured] });
        Assert.Equal(json, RecordJson.Write(RecordJson.Read<LocalEventsModel>(json)));
        Assert.Equal(json, RecordJson.Write(RecordCodec.Read<LocalEventsModel>(RecordCodec.Write(RecordJson.Read<LocalEventsModel>(json)))));

        var data = Assert.Single(RecordJson.Read<Events>($$"""{"Active": [{"eventType": {{(int)type}}}]}""").Active);
        var active = JObject.FromObject(new RecordFiller().Create(data.GetType()));
        active["eventType"] = (int)type;
        var state = new JObject { ["Active"] = new JArray(active) }.ToString();
        var read = RecordJson.Write(RecordJson.Read<Events>(state));
        Assert.True(JToken.DeepEquals(active, JObject.Parse(read)["Active"]![0]), read);
    }

    [Fact]
    public void Runs_begin_on_the_server_s_grid_or_at_once_and_wait_from_their_beginning()
    {
        const long Day = 86_400_000;
        SystemModel.LocalTime = Now + 5;
        SystemModel.ServerTime = Now + 3 * Day + Day / 2;
        long Begin(EventConditions? conditions, int repeat)
        {
            var sale = new BankEventData(new BankEventModel { Conditions = conditions, RepeatDelayInHours = repeat });
            sale.Init(this);
            Assert.False(sale.IsPaused());
            return sale.startTimestamp;
        }
        Assert.Equal(Now + 3 * Day, Begin(new EventConditions { StartServerTimestamp = Now }, 24));
        Assert.Equal(Now, Begin(new EventConditions { StartServerTimestamp = Now }, -1));
        Assert.Equal(Now + 9 * Day, Begin(new EventConditions { StartServerTimestamp = Now + 9 * Day }, 24));
        Assert.Equal(Now + 5, Begin(new EventConditions(), 24));

        var weekly = new BankEventData(new BankEventModel { RepeatDelayInHours = 168 });
        weekly.Init(this);
        SystemModel.LocalTime += Day;
        weekly.Init(this);
        weekly.Reset();
        Assert.Equal(Now + 5 + 7 * Day, weekly.GetCooldownTimestamp());
        Assert.True(weekly.IsPaused());
    }

    [Fact]
    public void A_record_outlives_its_configuration_for_fifty_starts()
    {
        var events = new Events { Active = [new BankEventData { id = "gone" }, new BankEventData { id = "off" }, new BankEventData { id = "on" }] };
        SystemModel.EventsModel.Events = [new BankEventModel { Id = "off", IsAvailable = false }, new BankEventModel { Id = "on" }];
        for (var start = 0; start < Events.MaxFindAttemptsCount; start++) events.Update();
        Assert.Equal([true, true, false], events.Active.Select(active => active.IsPaused()));
        events.Update();
        Assert.Equal(["off", "on"], events.Active.Cast<BankEventData>().Select(active => active.id));
    }
}
