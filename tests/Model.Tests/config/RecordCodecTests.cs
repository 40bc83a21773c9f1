/*
 * Pins the bytes that RecordCodec writes and accepts, in the MessagePack format. AssertWritten
 * compares a written record with dashed hex, and Read turns such hex back into a record. The small
 * records at the end supply gaps between keys and a union of kinds, and MoneyData and the vectors
 * have layouts of their own.
 */
using System.Numerics;
using MessagePack;
using model.config;

namespace tests.config;

public class RecordCodecTests
{
    /// <summary>
    /// The highest key is 3, so the array has four elements, with nil (C0) at the undeclared keys 0
    /// and 2.
    /// </summary>
    [Fact]
    public void Arrays_hold_nil_at_keys_without_a_member()
    {
        AssertWritten("94-C0-05-C0-A3-6F-6E-65", new Gaps { Count = 5, Name = "one" });
        AssertWritten("94-C0-07-C0-C0", new Gaps());
    }

    /// <summary>
    /// In the last row the keys 0, 2 and 4 hold true, an array and a map. Nested values must be
    /// skipped whole, or the name at key 3 would be read from the wrong place.
    /// </summary>
    [Theory]
    [InlineData("90", 7, null)]
    [InlineData("92-C0-05", 5, null)]
    [InlineData("95-C3-05-91-01-A1-61-81-01-02", 5, "a")]
    public void Missing_elements_keep_their_initial_values_and_surplus_ones_are_skipped(string bytes, int count, string? name)
    {
        var read = Read<Gaps>(bytes);
        Assert.Equal((count, name), (read.Count, read.Name));
    }

    [Fact]
    public void Money_is_a_map_by_member_name()
    {
        AssertWritten("82-A5-56-61-6C-75-65-32-A4-74-79-70-65-01", new MoneyData(MoneyData.Types.Hard, 50));

        // An unknown entry, and no "type".
        var money = Read<MoneyData>("82-A1-78-91-C0-A5-56-61-6C-75-65-05");
        Assert.Equal((5, (MoneyData.Types)0), (money.Value, money.type));
    }

    [Fact]
    public void A_record_of_several_kinds_is_a_pair_of_its_kind_and_itself()
    {
        // The cast makes Shape the type that is written, and it is Shape that declares the kind
        // number 3.
        AssertWritten("92-03-91-CA-3F-80-00-00", (Shape)new Circle { Radius = 1 });

        // A known kind, an unknown one, and nothing.
        var shape = Assert.Single(Read<List<Shape>>("93-92-D2-00-00-00-03-91-02-92-04-91-02-C0"));
        // The kind 3 is stored here as a four-byte integer (D2) and is still recognised. The
        // unknown kind and the nil leave no element in the list.
        Assert.Equal(2, Assert.IsType<Circle>(shape).Radius);
        Assert.Null(Read<Shape>("92-04-91-02"));
        Assert.ThrowsAny<MessagePackSerializationException>(() => Read<Shape>("91-03"));
    }

    [Fact]
    public void Points_are_arrays_of_their_components()
    {
        AssertWritten("92-CA-3F-80-00-00-CA-40-00-00-00", new Vector2(1, 2));
        // Missing components become zero and surplus ones are skipped.
        Assert.Equal(new Vector3(1, 0, 0), Read<Vector3>("91-01"));
        Assert.Equal(new Vector2(1, 2), Read<Vector2>("93-01-02-03"));
    }

    /// <summary>
    /// In order: nil for a number, text for a number, a map in place of the array, and input that
    /// ends before its second element.
    /// </summary>
    [Theory]
    [InlineData("92-C0-C0")]
    [InlineData("92-C0-A1-31")]
    [InlineData("81-01-01")]
    [InlineData("92-C0")]
    public void An_unsuitable_value_makes_the_whole_record_unreadable(string bytes) =>
        Assert.ThrowsAny<MessagePackSerializationException>(() => Read<Gaps>(bytes));

    static void AssertWritten<T>(string bytes, T record) => Assert.Equal(bytes, BitConverter.ToString(RecordCodec.Write(record)));

    static T Read<T>(string bytes) => RecordCodec.Read<T>(Convert.FromHexString(bytes.Replace("-", "")));
}

[MessagePackObject]
public sealed class Gaps
{
    /// <summary>
    /// An initial value other than 0 shows whether a missing element leaves the member alone or
    /// clears it.
    /// </summary>
    [Key(1)] public int Count = 7;
    [Key(3)] public string? Name;
}

[MessagePackObject]
[Union(3, typeof(Circle))]
public abstract class Shape;

[MessagePackObject]
public sealed class Circle : Shape
{
    [Key(0)] public float Radius;
}
