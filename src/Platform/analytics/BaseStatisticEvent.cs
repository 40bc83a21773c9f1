using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Newtonsoft.Json;

namespace analytics;

/// <summary>
/// An action of the player or the game. The server reads the fields by name and in order, those of the base classes first. A field with several
/// values uses numbered names, starting with 1.
/// </summary>
public abstract class BaseStatisticEvent(string eventType)
{
    static readonly ConcurrentDictionary<Type, FieldInfo[]> Fields = new();

    public int main_date, main_time;

    /// <summary>Unix seconds.</summary>
    public long pst_time, local_time;

    public string user_id = "", device_id = "";
    public int soft_update, app_version;
    public string session_key = "";
    public int install_version, session_counter, group;

    /// <summary>Seconds since the install.</summary>
    public long timestamp;

    public int level_segment;
    public string device_time = "";

    /// <summary>Counts the events of a run.</summary>
    public int event_index;

    public int temp_int1, temp_int2, temp_int3;
    public string temp_str1 = "", temp_str2 = "", temp_str3 = "";
    public int group_0, group_1, group_2, group_3, group_4, group_5;

    public string EventType => eventType;

    IEnumerable<(string Name, object? Value)> Values => Fields.GetOrAdd(GetType(), FindFields).SelectMany(slot =>
        slot.GetValue(this) is Array several
            ? several.Cast<object?>().Select((value, i) => ($"{slot.Name}{i + 1}", value))
            : [(slot.Name, slot.GetValue(this))]);

    /// <summary>Returns the fields in the form <c>name=value&amp;name=value</c>. Text typed by players cannot add fields.</summary>
    public string GetPostData() => string.Join('&', Values.Select(static field =>
        $"{field.Name}={Uri.EscapeDataString(Convert.ToString(field.Value, CultureInfo.InvariantCulture) ?? "")}"));

    public string GetJson() => JsonConvert.SerializeObject(Values.ToDictionary(static field => field.Name, static field => field.Value));

    static FieldInfo[] FindFields(Type type) => type.BaseType is { } parent
        ? [.. FindFields(parent), .. type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)]
        : [];
}
