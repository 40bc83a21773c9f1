/*
 * Creates one test case for each kind of local and server event and collects everything that kind
 * still lacks. Both theories pass the icons of the configured events to Check, which looks for a
 * record, a controller, and places for the icon in the views. The requirements depend on the
 * controller: one that counts won levels also needs a place among the level's events and a way to
 * show what is lost.
 */
using System.Reflection;
using System.Xml.Linq;
using events;
using hud;
using level.prelose;
using model.config;

namespace tests.records;

/// <summary>Shows developers who add an event what is still missing.</summary>
[Collection(nameof(GameContent))]
public sealed class EventKindTests
{
    /// <summary>Each of them means that a lost level costs something.</summary>
    static readonly Type[] Losses = [typeof(IPreloseRegularPointProvider), typeof(IPreloseStrikePointProvider), typeof(IHavePreloseStrikes)];

    static readonly SystemModel Game = GameContent.Shared.Configuration;

    /// <summary>
    /// Taken from the enum, so a new value becomes a test case without a change here.
    /// </summary>
    public static TheoryData<LocalEventType> Local => [.. Enum.GetValues<LocalEventType>().Except([LocalEventType.None])];
    public static TheoryData<ServerEventType> Server => [.. Enum.GetValues<ServerEventType>().Except([ServerEventType.None])];

    [Theory, MemberData(nameof(Local))]
    public void Players_can_find_an_event_of_their_own(LocalEventType kind) =>
        Check(kind, "local_events.json", Game.EventsModel.Events.Where(model => model.Type == kind).Select(static model => model.IconPrefab));

    [Theory, MemberData(nameof(Server))]
    public void Players_can_find_an_event_of_the_server(ServerEventType kind) =>
        Check(kind, "server_events.json", Game.ServerEventsModel.Events.Where(model => model.Type == kind).Select(static model => model.IconPrefab));

    /// <summary>
    /// Collects instead of stopping at the first gap, so the developer sees the whole list. Without
    /// a controller the checks of icons are skipped, as they depend on its type. They are also
    /// skipped for an event with an empty icon name or a place in SalesPanel.
    /// </summary>
    static void Check(Enum kind, string records, IEnumerable<string> icons)
    {
        List<string> missing = icons.Any() ? [] : [$"an entry in content/records/{records}"];
        var controller = RunsAttribute.FindController(kind);
        if (controller == null) missing.Add("a controller with [Runs]");
        else if (controller.IsAssignableTo(typeof(IOpenedByIcon)) && !icons.Contains("") && !HasIcon(kind, "SalesPanel"))
        {
            // One of the two views is enough. A place matches if its attribute "kinds" contains
            // the name between spaces, and whatever follows a colon is ignored.
            if (!HasIcon(kind, "EventsPanel", "HudTopPanel")) missing.Add("a place for its icon in content/views/hud/EventsPanel.xml");
            if (CountsWins(controller) && !HasIcon(kind, "LevelEvents"))
                missing.Add("a place in content/views/hud/LevelEvents.xml, because it counts won levels");
            // Any one of the interfaces in Losses is enough.
            if (CountsWins(controller) && !Losses.Any(controller.IsAssignableTo))
                missing.Add($"what the player misses with a lost level: one of {string.Join(", ", Losses.Select(static loss => loss.Name))}");
        }
        Assert.True(missing.Count == 0, $"{kind} still needs {string.Join("; ", missing)}");
    }

    /// <summary>
    /// Reflection returns the most derived version of the method. If BaseEventController still
    /// declares it, the controller does not override it and so does not react to won levels. The
    /// name is a string, so renaming the method makes this fail with a null reference.
    /// </summary>
    static bool CountsWins(Type controller) =>
        controller.GetMethod("OnLevelCompleted", BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(BaseEventController);

    /// <summary>Whether one of these views has a place for the event's icon.</summary>
    static bool HasIcon(Enum kind, params string[] views) => views.SelectMany(static view => GameContent.List("views", $"{view}.xml"))
        .SelectMany(static file => XDocument.Load(file).Descendants()).Attributes("kinds")
        .Any(kinds => kinds.Value.Split(' ').Any(place => place.Split(':')[0] == $"{kind}"));
}
