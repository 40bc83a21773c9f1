/*
 * Checks the layout in which records of the player are stored, using JSON as a readable form of
 * MessagePack. Short or overlong input is read and written again, and the text that comes out
 * shows which elements were filled in or skipped.
 */
using System.Text.Json;
using MessagePack;
using model.config;
using model.user;

namespace tests.user;

/// <summary>The player's records that can be part of the configuration, in the format of its files.</summary>
public class AssetFormTests
{
    /// <summary>
    /// Most records are arrays, where the position identifies a member. ExternalQuestDataItem is a
    /// map with names, so its unknown entry can come before the known one.
    /// </summary>
    [Theory]
    [InlineData(typeof(BuildingAnimIndex), """["gate"]""", """["gate",0]""")]
    [InlineData(typeof(BuildingAnimIndex), """["gate",2,[1]]""", """["gate",2]""")]
    [InlineData(typeof(DayGoalProgress), """[3,"sweep"]""", """[3,"sweep",[]]""")]
    [InlineData(typeof(QuestDataItem), """["dig"]""", """["dig",false]""")]
    [InlineData(typeof(ExternalQuestDataItem), """{"other":[1],"Id":"dig"}""", """{"Id":"dig"}""")]
    [InlineData(typeof(ServiceData), """[1,"me",7]""", """[1,"me"]""")]
    public void Missing_elements_keep_their_defaults_and_others_are_skipped(Type type, string stored, string written)
    {
        var record = RecordCodec.Read(type, MessagePackSerializer.ConvertFromJson(stored));
        Assert.Equal(written, MessagePackSerializer.ConvertToJson(RecordCodec.Write(type, record!)));
    }

    [Fact]
    public void A_pool_of_lives_stores_its_endless_time_at_the_end()
    {
        var pool = new AdditionalLifeData
        {
            LastSpentLifeTimer = 1, Value = 2, Type = LifeDataType.Event, OpenedLevelTime = 3, MaxLivesCountAppend = 4, EndlessTimer = 5,
        };
        var elements = JsonSerializer.Deserialize<long?[]>(MessagePackSerializer.ConvertToJson(RecordCodec.Write(pool)))!;
        // The values differ by member to show their positions; Event is stored as 1. Positions
        // without a member are null, hence the nullable numbers.
        Assert.Equal([1, null, 2, 1, 3, 4, null], elements[..7]);
        // The endless time is at index 1000, so the array has 1001 elements.
        Assert.Equal((1001, 5), (elements.Length, elements[^1]));
    }
}
