using System.Globalization;
using System.Reflection;
using core;
using engine;
using engine.tweens;
using model.config;
using model.user;
using server;
using views;

namespace cheats;

/// <summary>What testers keep and pass on: states of players, reports of faults, and the times by which views move.</summary>
sealed class TesterCheats : BaseController
{
    static Dictionary<string, Action<SegmentationData, int>> Segments { get; } = new()
    {
        ["ruler"] = static (data, value) => data.rulerSegment = value,
        ["skill"] = static (data, value) => data.skillSegment = value,
        ["daily"] = static (data, value) => data.dailyQuestsSegment_v2 = value,
        ["level"] = static (data, value) => data.levelSegment = value,
        ["offers"] = static (data, value) => data.offerMainSegment = value,
    };

    public static Cheat[] All { get; } =
    [
        new("report", "WORDS that say what is wrong: a folder with them, a picture, the player, the log and the last games", static words => FaultReport.Write(string.Join(' ', words))),
        new("savestate", "NAME under which the servers keep this player for other testers", static async words =>
        {
            if (!await States.SendState(string.Join(' ', words))) throw new InvalidOperationException("The servers did not take it");
        }),
        new("states", "writes the players that testers have kept into the log", static async _ =>
        {
            foreach (var state in await ReadStates()) Log.Info($"{state.id}  {state.name}");
        }),
        new("loadstate", "NAME or id: goes on as that player", static async words =>
        {
            var state = Find(await ReadStates(), string.Join(' ', words));
            await SystemController.Restart(RecordJson.Read<UserData>(state.state));
        }),
        new("dropstate", "NAME or id: the servers forget that player", static async words =>
        {
            if (!await States.RemoveState(Find(await ReadStates(), string.Join(' ', words)).id)) throw new InvalidOperationException("The servers did not forget him");
        }),
        new("unlink", "the servers let go of the linked accounts", static async _ =>
        {
            var user = SystemController.User;
            var answer = await ServerController.RequestController.SyncRequestController.RemoveState(RecordJson.Write(user), user.userProfile.ServicesData);
            if (answer.SaveStateResult != SaveStateEnum.Done) throw new InvalidOperationException("The servers did not do it");
        }),
        new("clanmember", "somebody joins the player's clan", static async _ =>
        {
            var clan = await FindClan();
            if (await Clans.EnterCheatClan(clan.Id) == null) throw new InvalidOperationException("Nobody could join: the clan is full, or one has to ask first");
        }),
        new("clanlead", "the player leads his clan from now on", static async _ =>
        {
            var leader = (await FindClan()).Players.First(static member => member.PlayerRole == ClanPlayerRole.Leader);
            if (!await Clans.ChangeRoleCheatRequest(leader.Id, SystemController.User.statisticData.userId ?? "", ClanPlayerRole.Leader))
                throw new InvalidOperationException("The servers did not do it");
        }),
        new("segment", $"KIND NUMBER sorts the player into a segment: {string.Join(", ", Segments.Keys)}", static words =>
        {
            if (words.Length != 2 || !Segments.TryGetValue(words[0], out var set)) throw new FormatException($"Known are {string.Join(", ", Segments.Keys)}");
            set(SystemController.User.segmentationData, int.Parse(words[1], CultureInfo.InvariantCulture));
            foreach (var type in Enum.GetValues<SegmentationEntityType>()) SystemController.SegmentationController.Update(type);
        }),
        new("timing", "NAME VALUE by which windows and panels move; without both, all go into the log; \"reset\" gives them back", SetTiming),
    ];

    static QARequestController States => ServerController.RequestController.QARequestController!;

    static ClansRequestController Clans => ServerController.RequestController.ClansRequestController;

    static async Task<ClanRequestModel> FindClan() =>
        SystemController.User.clansData?.ServerName is { } id && await Clans.GetClan(id) is { } clan ? clan : throw new InvalidOperationException("The player is in no clan");

    static async Task<List<StateModel>> ReadStates() => (await States.GetStates())?.states ?? throw new InvalidOperationException("The servers do not answer");

    static StateModel Find(List<StateModel> states, string name) =>
        states.FindLast(state => state.id == name || state.name == name) ?? throw new InvalidOperationException($"Nobody is kept under {name}");

    static void SetTiming(string[] words)
    {
        var fields = typeof(ViewSettingsTemp).GetFields(BindingFlags.Public | BindingFlags.Static).Where(static field => !field.IsLiteral).ToArray();
        if (words is ["reset"]) ViewSettingsTemp.ResetDefaults();
        else if (words is not [var name, var value]) Array.ForEach(fields, static field => Log.Info($"{field.Name} {field.GetValue(null)}"));
        else if (Array.Find(fields, field => field.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } field) throw new FormatException($"There is no {name}");
        else field.SetValue(null, field.FieldType == typeof(Ease) ? Enum.Parse<Ease>(value, ignoreCase: true) : float.Parse(value, CultureInfo.InvariantCulture));
    }
}
