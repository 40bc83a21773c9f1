/*
 * Builds a record whose list holds one filled item of a given kind, for the round-trip tests of
 * events. An item with only its kind number is read first, so that the reader itself picks the
 * concrete class to fill.
 */
using System.Collections;
using model.config;
using Newtonsoft.Json.Linq;
using tests.user;

namespace tests.events;

static class KindList
{
    /// <summary>Returns a record with a single item of a kind, with all members converted through JSON.</summary>
    public static T ReadFilled<T>(string list, string kindMember, object kind) where T : class, new()
    {
        JObject Wrap(JObject item)
        {
            item[kindMember] = Convert.ToInt32(kind);
            return new JObject { [list] = new JArray(item) };
        }
        var empty = (IList)typeof(T).GetField(list)!.GetValue(RecordJson.Read<T>(Wrap([]).ToString()))!;
        // Wrap writes the kind again, over whatever number the filler gave that member.
        var written = Wrap(JObject.FromObject(new RecordFiller().Create(Assert.Single(empty.Cast<object>()).GetType())));
        var read = RecordJson.Read<T>(written.ToString());
        string actual = RecordJson.Write(read);
        Assert.True(JToken.DeepEquals(written[list], JObject.Parse(actual)[list]), actual);
        return read;
    }
}
