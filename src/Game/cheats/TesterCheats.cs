/*
 * Holds the commands that testers type, each an entry in All with a name, a help text and a
 * delegate that gets the typed words. Most delegates work directly on SystemController.User or go
 * through the request controllers, so the game has to be started before they run. A command fails
 * by throwing: InvalidOperationException when the servers refuse or something is not found there,
 * FormatException for arguments that do not fit. Longer commands hand over to the methods below
 * the table, such as AddDays, DoSounds and SetTiming.
 */
using System.Globalization;
using System.Reflection;
using core;
using engine;
using engine.tweens;
using model.config;
using model.requests;
using model.user;
using Newtonsoft.Json.Linq;
using server;
using settings;
using sound;
using views;

namespace cheats;

/// <summary>Testers' commands for saving and sharing players' states, reporting bugs, and adjusting the timing of views.</summary>
sealed class TesterCheats : BaseController
{
    /// <summary>The settings, with their lowest and highest segment. -1 leaves the choice to the game.</summary>
    static Dictionary<string, (Action<SegmentationData, int> Set, int Least, int Most)> Segments { get; } = new()
    {
        ["ruler"] = (static (data, value) => data.rulerSegment = value, 0, 3),
        ["skill"] = (static (data, value) => data.skillSegment = value, 0, 3),
        ["daily"] = (static (data, value) => data.dailyQuestsSegment_v2 = value, 0, 3),
        ["level"] = (static (data, value) => data.levelSegment = value, 0, 2),
        ["offers"] = (static (data, value) => data.offerMainSegment = value, -1, 6),
        ["offer_ruler"] = (static (data, value) => data.offerRulerSegment = value, -1, 61),
    };

    /// <summary>
    /// Has to stay below Segments. Static initializers run in textual order, and the help text of
    /// "segment" reads Segments.Keys while this array is being built. The delegates themselves run
    /// only when a command is given, so the players and controllers they use need not exist yet.
    /// </summary>
    public static Cheat[] All { get; } =
    [
        new("report",
            "WORDS describing a bug: saves them with a picture, the player's states, the log, the last games, and files named in the words",
            static words => FaultReport.Write(string.Join(' ', words)), 1),
        new("savestate", "NAME saves this player on the servers for other testers", static async words =>
        {
            // The words are joined again with single spaces, so a name may consist of several
            // words. The other commands that take a NAME join them the same way, and so find it
            // again.
            if (!await States.SendState(string.Join(' ', words))) throw new InvalidOperationException("The servers did not accept it");
        }, 1),
        new("states", "TEXT logs the saved players whose name contains it; without arguments, all that testers have saved", static async words =>
        {
            // Without arguments the joined text is empty, which every name contains, so all states
            // are logged. The comparison is ordinal: "Boss" does not find "boss".
            foreach (var state in await ReadStates())
                if (state.name.Contains(string.Join(' ', words), StringComparison.Ordinal)) Log.Info($"{state.id}  {state.name}");
        }),
        new("loadstate", "NAME or id continues as a saved player", static async words =>
        {
            // The state is looked up before the restart, so an unknown name ends the command while
            // the current player is still running.
            var state = Find(await ReadStates(), string.Join(' ', words));
            await SystemController.Restart(RecordJson.Read<UserData>(state.state));
        }, 1),
        new("dropstate", "NAME or id deletes a saved player from the servers", static async words =>
        {
            // The name is first resolved to an id, so one state goes at a time even when several
            // share the name. Find decides which one.
            if (!await States.RemoveState(Find(await ReadStates(), string.Join(' ', words)).id))
                throw new InvalidOperationException("The servers did not delete it");
        }, 1),
        new("unlink", "unlinks all accounts on the servers", static async _ =>
        {
            var user = SystemController.User;
            // Sends the whole player as JSON together with the linked services. Any result other
            // than Done counts as a refusal.
            var answer = await ServerController.RequestController.SyncRequestController.RemoveState(RecordJson.Write(user), user.userProfile.ServicesData);
            if (answer.SaveStateResult != SaveStateEnum.Done) throw new InvalidOperationException("The servers did not accept it");
        }),
        new("clanmember", "adds a member to the player's clan", static async _ =>
        {
            var clan = await FindClan();
            // A null answer means that nobody was added. FindClan has already thrown if the player
            // has no clan, so the message speaks only of the clan's own limits.
            if (await Clans.EnterCheatClan(clan.Id) == null)
                throw new InvalidOperationException("No one could join: the clan is full or private");
        }),
        new("clanask", "adds a request to join the player's private clan", static async _ =>
        {
            var answer = await Clans.EnterRequestCheatClan((await FindClan()).Id);
            if (answer != ClanJoinRequestResponse.Ok) throw new InvalidOperationException($"The servers say {answer}");
        }),
        new("clanlead", "makes the player the leader of their clan", static async _ =>
        {
            // The servers want both sides of the handover: the present leader's id first, then the
            // player's. First throws if no member has the leader's role.
            var leader = (await FindClan()).Players.First(static member => member.PlayerRole == ClanPlayerRole.Leader);
            if (!await Clans.ChangeRoleCheatRequest(leader.Id, SystemController.User.statisticData.userId ?? "", ClanPlayerRole.Leader))
                throw new InvalidOperationException("The servers did not accept it");
        }),
        new("boardplayer", "adds another player with the same progress to the boards", static async _ =>
        {
            // MakeUpPlayer is passed as a callback that changes the request's profile, so the
            // player's own record is not edited here.
            if (await ServerController.RequestController.ProfileRequestController.SendProfile(MakeUpPlayer) == null)
                throw new InvalidOperationException("The servers do not answer");
        }),
        new("segment", $"KIND NUMBER assigns the player to a segment: {string.Join(", ", Segments.Keys)}; without arguments, logs all", static words =>
        {
            if (words.Length == 0)
            {
                // Without arguments nothing is changed; the segments are logged as JSON, followed
                // by the progress values of the previous daily quests.
                string boards = string.Join(' ', SystemController.User.dailyQuests_v2.progressForPrevQuests);
                Log.Info($"{RecordJson.Write(SystemController.User.segmentationData)}\nlast boards: {boards}");
                return;
            }
            // The length is tested first, so words[0] and words[1] exist from here on. The kinds
            // are matched exactly, including case: "Ruler" is refused.
            if (words.Length != 2 || !Segments.TryGetValue(words[0], out var kind)) throw new FormatException($"KIND is {string.Join(", ", Segments.Keys)}");
            int segment = int.Parse(words[1], CultureInfo.InvariantCulture);
            // Both bounds are allowed. For "offers", -1 and 6 pass and 7 is refused, while "ruler"
            // refuses -1 because its least is 0.
            if (segment < kind.Least || segment > kind.Most) throw new FormatException($"Segments of {words[0]} go from {kind.Least} to {kind.Most}");
            kind.Set(SystemController.User.segmentationData, segment);
            // Every entity type is updated, not just the one that matches the kind, so whatever is
            // derived from the segments follows the new value without a restart.
            foreach (var type in Enum.GetValues<SegmentationEntityType>()) SystemController.SegmentationController.Update(type);
        }),
        new("source", "NAME sets the advertising network that the player came from", static words =>
            SystemController.User.statisticData.appsFlyerData.attribution.media_source = words.Length > 0 ? string.Join(' ', words) : null),
        new("payment", "PACK DAYS adds a purchase made this many days ago, without giving its content; without arguments, logs all payments", static words =>
        {
            var payments = SystemController.User.statisticData;
            if (words.Length == 0)
            {
                Log.Info(RecordJson.Write(payments));
                return;
            }
            // An unknown pack throws here, before any total has been touched.
            var goods = SystemModel.BankModel.GetGoodsByPackId(words[0]) ?? throw new FormatException($"There is no pack {words[0]}");
            // Without DAYS the age is 0 and the purchase is dated now; with 3, three days in
            // milliseconds are taken off the server's time. The number is parsed before ltv is
            // raised, so a word that is no number leaves the statistics as they were.
            long age = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) * TimeUtility.MillisecondsInDay : 0;
            payments.ltv += goods.StatisticPrice;
            payments.AddNewPurchase(goods, SystemModel.ServerTime - age);
        }),
        Cheat.Counted("unpaiddays", "NUMBER adds active days without a payment",
            static days => AddDays(ref SystemController.User.statisticData.enterDayCountWithoutPurchase, days)),
        Cheat.Counted("cheapdays", "NUMBER adds paying days without a largest purchase",
            static days => AddDays(ref SystemController.User.statisticData.purchaseDayCountWithoutMaxValuePurchase, days)),
        new("developer", "on or off: messages for developers", static words =>
            Features.Get<NotificationController>().SendIsDevUnik(words[0] == "on"), 1),
        new("player", "ID sets the player's id, and so their test groups, for the next start; without arguments, copies it", static words =>
        {
            var player = SystemController.User.statisticData;
            if (words.Length > 0) player.userId = words[0];
            else Engine.Current.Application.WriteClipboard(player.userId ?? "");
        }),
        new("state", "PATH in the player's record, such as stars.value, logs this value and copies it to the clipboard; without arguments, the whole record",
            static words =>
            {
                // HideAccounts works on the JSON text before it is parsed, so both the log and the
                // clipboard get the filtered record. Selecting from the unfiltered JSON would
                // bypass it.
                var record = JToken.Parse(StoredState.HideAccounts(RecordJson.Write(SystemController.User)));
                // The word is a JSONPath, and "$" stands for the root. A path may match several
                // values, which are written one to a line; a path that matches nothing gives an
                // empty text and no error.
                string text = string.Join(
                    '\n', record.SelectTokens(words.Length > 0 ? words[0] : "$").Select(static found => found.ToString(Newtonsoft.Json.Formatting.None)));
                Engine.Current.Application.WriteClipboard(text);
                Log.Info(text);
            }),
        new("newplayer", "deletes the player from this computer and closes the game, which then starts with a new one", static async _ =>
        {
            // Otherwise the game would save the old player again when it closes.
            await SystemController.UserController.EndSaving();
            UserController.ClearState();
            await Engine.Current.Application.Quit();
        }),
        new("droppacks", "deletes all downloaded packs, which the next start downloads again",
            static _ => SystemController.ExpansionController.DeletePacksCache(Enum.GetValues<ResourceGroup>())),
        new("statistics", "keep or drop the events that were sent; or HOST of a proxy at port 8888, \"no\" for none; without arguments, the default",
            static words =>
            {
                // Only a single word "keep" or "drop" touches the deletion lock. Anything else
                // goes to the proxy address, null when there are no words, and leaves the lock as
                // it is.
                if (words is ["keep" or "drop"]) TestSwitches.Current.IsStatisticsDeletionLock = words[0] == "keep";
                else TestSwitches.Current.ProxyAddress = words.Length > 0 ? words[0] : null;
            }),
        new("sounds", "log or preload, with on or off; test, which lists missing sounds; or the name of a clip to play",
            static words => DoSounds(words), 1),
        new("inspect", "logs the control under the pointer, and the fields that refer to it; Alt and a right click show them",
            static _ => Log.Info(TestInputExecutor.Inspect())),
        new("timing",
            "NAME VALUE changes the timing of views; without arguments, logs all and writes them to timing.txt; \"reset\" restores the defaults", SetTiming),
    ];

    /// <summary>
    /// Looked up anew at each use, so the table can be built before the server controllers exist.
    /// </summary>
    static QARequestController States => ServerController.RequestController.QARequestController!;

    static ClansRequestController Clans => ServerController.RequestController.ClansRequestController;

    /// <summary>
    /// Replaces only the identity and the clan in a profile about to be sent; the progress stays,
    /// which puts the new entry next to the player on the boards. A fresh GUID makes each call a
    /// different player, and the clan fields are cleared so that the entry does not count as a
    /// member of the player's clan.
    /// </summary>
    static void MakeUpPlayer(SaveProfileRequest profile)
    {
        profile.user_id = $"{Guid.NewGuid()}";
        profile.user_name = $"Generated User: {Chance.Play.Next(99_999)}";
        profile.clan_id = profile.clan_name = profile.clan_avatar = null;
        profile.clan_lives_send = profile.clan_lives_respond = null;
    }

    /// <summary>
    /// ServerName serves as the clan's id. GetClan is asked only if there is one, and a missing id
    /// and a null answer end in the same exception, so callers always get a clan.
    /// </summary>
    static async Task<ClanRequestModel> FindClan() =>
        SystemController.User.clansData?.ServerName is { } id && await Clans.GetClan(id) is { } clan
            ? clan
            : throw new InvalidOperationException("The player is not in a clan");

    /// <summary>
    /// Throws if either the answer or its list is null. An empty list is a valid answer and means
    /// that nothing is saved.
    /// </summary>
    static async Task<List<StateModel>> ReadStates() => (await States.GetStates())?.states ?? throw new InvalidOperationException("The servers do not answer");

    /// <summary>
    /// Takes the last entry that matches by id or by name, both compared exactly. With two states
    /// called "boss", the one later in the list is used; the other can still be reached by its id.
    /// </summary>
    static StateModel Find(List<StateModel> states, string name) =>
        states.FindLast(state => state.id == name || state.name == name) ?? throw new InvalidOperationException($"There is no saved player {name}");

    /// <summary>Changes a counter of the player's payments, and logs all values that segments depend on.</summary>
    static void AddDays(ref int counter, int days)
    {
        // Checked before the change, so a refused call leaves the counter alone. With a counter of
        // 5, -5 is accepted and gives 0, and -7 is refused because it would give -2.
        if (counter + days < 0) throw new FormatException($"The player has only {counter} such days");
        counter += days;
        var paid = SystemController.User.statisticData;
        Log.Info($"Number of payments = {paid.transactions}. Average purchase = {paid.averagePurchaseValue}. Largest purchase = {paid.maxPurchaseValue}"
            + $". Active days without a payment = {paid.enterDayCountWithoutPurchase}. Number of largest purchases = {paid.maxPurchaseValueCount}"
            + $". Paying days without a largest purchase = {paid.purchaseDayCountWithoutMaxValuePurchase}");
    }

    static void DoSounds(string[] words)
    {
        // "on" switches on and any other second word switches off. The patterns need the exact
        // number of words, so "log" alone falls through to the last branch and is taken for the
        // name of a clip, where Enum.Parse throws if there is none.
        if (words is ["log", _]) TestSwitches.Current.LogPlay = words[1] == "on";
        else if (words is ["preload", _]) TestSwitches.Current.PreloadSounds = words[1] == "on";
        else if (words is ["test"]) SoundManager.TestSounds();
        else SoundManager.Play(Enum.Parse<AudioClipType>(words[0], ignoreCase: true));
    }

    /// <summary>Logs all values, and writes them to a file for developers who want to adopt them.</summary>
    static void ListTiming(FieldInfo[] fields)
    {
        // The invariant culture writes decimals with a point, which is also what SetTiming parses,
        // so logged values can be typed back in on any system.
        string text = string.Join(
            '\n', fields.Select(static field => string.Create(CultureInfo.InvariantCulture, $"{field.Name} = {field.GetValue(ViewSettingsTemp.Current)}")));
        File.WriteAllText(Path.Combine(Engine.Current.Application.DataFolder, "timing.txt"), text);
        Log.Info(text);
    }

    static void SetTiming(string[] words)
    {
        // The public instance fields are the names that can be set, so a new field of
        // ViewSettingsTemp becomes available here without further work. It has to be an Ease or
        // take a float, since SetTiming parses every other type as float.
        var fields = typeof(ViewSettingsTemp).GetFields(BindingFlags.Public | BindingFlags.Instance);
        // The order of the branches matters: "reset" alone is caught first, then anything that is
        // not exactly two words lists the values, so a NAME without a VALUE changes nothing. Names
        // and Ease values ignore case.
        if (words is ["reset"]) ViewSettingsTemp.Current.ResetDefaults();
        else if (words is not [var name, var value]) ListTiming(fields);
        else if (Array.Find(fields, field => field.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is not { } field)
            throw new FormatException($"There is no {name}");
        else field.SetValue(
            ViewSettingsTemp.Current,
            field.FieldType == typeof(Ease) ? Enum.Parse<Ease>(value, ignoreCase: true) : float.Parse(value, CultureInfo.InvariantCulture));
    }
}
