/*
 * Checks that requests survive the way from the game to the servers as named text values.
 * Reflection finds the request classes, MakeValue fills their fields, and the local Write turns
 * the parameters into strings before RequestParameters.Read rebuilds the request. Other tests fix
 * the spelling of single parameters and the refusal of invalid ones.
 */
using System.Globalization;
using model.requests;

namespace tests.requests;

public sealed class RequestTests
{
    /// <summary>
    /// A new request class is covered without a change here, but needs a public constructor without
    /// parameters.
    /// </summary>
    public static TheoryData<Type> Requests =>
        [.. typeof(Request).Assembly.GetTypes().Where(static type => type.IsSubclassOf(typeof(Request)) && !type.IsAbstract)];

    [Theory]
    [MemberData(nameof(Requests))]
    public void The_servers_read_what_the_game_has_written(Type type)
    {
        var request = (Request)Activator.CreateInstance(type)!;
        foreach (var field in type.GetFields()) field.SetValue(request, MakeValue(field.FieldType));
        var sent = Write(request);
        var read = (Request)typeof(RequestParameters).GetMethod(nameof(RequestParameters.Read))!.MakeGenericMethod(type).Invoke(null, [sent])!;
        // Dictionaries are left out: their entries are written as parameters of their own, as the
        // wins below show.
        foreach (var field in type.GetFields().Where(static field => field.FieldType != typeof(Dictionary<string, int>)))
            Assert.Equal(field.GetValue(request), field.GetValue(read));
        Assert.StartsWith("/", request.Path);
    }

    [Fact]
    public void Older_servers_can_read_the_request()
    {
        Assert.Equal("True", Write(new StartEventRequest { has_bp = true })["has_bp"]);
        Assert.Equal("true", Write(new SaveProfileRequest { has_bp = true })["has_bp"]);
        Assert.Equal("true", Write(new EventLeaderboardRequest { interClan = true })["inter-clan"]);
        Assert.Equal("3", Write(new SaveProfileRequest { wins = { ["Race_win_count"] = 3 } })["Race_win_count"]);
        Assert.False(Write(new SaveProfileRequest()).ContainsKey("clan_id"));
    }

    [Theory]
    [InlineData("clan_id", "1")]
    [InlineData("target_id", "")]
    [InlineData("target_id", "too long")]
    [InlineData("role", "first")]
    [InlineData("role", "99999999999")]
    public void An_invalid_request_is_refused(string name, string value)
    {
        // For clan_id two entries differ from a valid request: target_id is empty and clan_id is
        // added.
        var sent = new Dictionary<string, string> { ["admin_id"] = "me", ["target_id"] = name == "clan_id" ? "" : "you", ["role"] = "1" };
        sent[name] = value == "too long" ? new string('1', 60_000) : value;
        // Even a role beyond the range of an int, such as 99999999999, must end in a
        // FormatException, not an OverflowException.
        Assert.Throws<FormatException>(() => RequestParameters.Read<ChangeRoleRequest>(sent));
    }

    static Dictionary<string, string> Write(Request request) =>
        RequestParameters.Write(request).ToDictionary(static pair => pair.Key, static pair => Convert.ToString(pair.Value, CultureInfo.InvariantCulture)!);

    static object MakeValue(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        // The values differ from the defaults, so a field that gets lost is noticed. An enum needs
        // at least two members, and a type that Convert cannot make from 7 throws here.
        return type == typeof(string) ? "a & b"
            : type == typeof(bool) ? true
            : type.IsEnum ? Enum.GetValues(type).GetValue(1)!
            : type == typeof(Dictionary<string, int>) ? new Dictionary<string, int>()
            : Convert.ChangeType(7, type, CultureInfo.InvariantCulture);
    }
}
