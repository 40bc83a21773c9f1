/*
 * Checks how tutorials, scenarios and screenplays are read from their two forms, the MessagePack
 * bytes of the stored configuration and JSON written by hand. Their steps, conditions and
 * highlights are unions, where a kind selects the class. The tests cover each kind in both forms,
 * the defaults of missing members, and which damage costs one element of a list and which fails
 * the whole read. The rest covers the lookup of scripts by id and the pointer's moving target.
 * Read, at the end, takes bytes as hexadecimal text.
 */
using System.Numerics;
using System.Reflection;
using MessagePack;
using model.config;
using model.scenario;
using model.tutorial;
using Newtonsoft.Json;
using tests.events;
using tests.user;

namespace tests.tutorial;

public class ScriptRecordTests
{
    [Theory]
    [InlineData(typeof(StepHighlight))]
    [InlineData(typeof(StartCondition))]
    [InlineData(typeof(ScenarioStepModel))]
    [InlineData(typeof(ScreenplayStepModel))]
    public void Every_kind_comes_back_as_it_was_stored(Type shared)
    {
        // The kinds come from the attributes of the shared type, so a kind added there is tested
        // without a new case.
        foreach (var kind in shared.GetCustomAttributes<UnionAttribute>())
        {
            object written = new RecordFiller().Create(kind.SubType);
            // Written and read as the shared type, because MessagePack stores the key of a union
            // just for the declared union type. Written as its own class, the record would have no
            // key to choose a class by on the way back.
            object? read = RecordCodec.Read(shared, RecordCodec.Write(shared, written));
            Assert.IsType(kind.SubType, read);
            // Compared as JSON, which shows the members by value and needs no equality on the
            // records.
            Assert.Equal(RecordJson.Write(written), RecordJson.Write(read));
        }
    }

    [Fact]
    public void Every_kind_can_be_written_by_hand()
    {
        // A kind added to one of these enums is tried automatically and fails until it can be read
        // by name. The kinds in Except are left out; a world highlight, for one, is dropped when
        // read from JSON, as a test below shows.
        foreach (var kind in Enum.GetValues<StartConditionType>().Except([StartConditionType.miniGame]))
            KindList.ReadFilled<TutorialModel>("startConditions", "type", kind);
        foreach (var kind in Enum.GetValues<HighlightType>().Except([HighlightType.world])) KindList.ReadFilled<Step>("highlights", "type", kind);
        foreach (var kind in Enum.GetValues<ScenarioItemStepType>()) KindList.ReadFilled<ScenarioItemModel>("steps", "type", kind);
        foreach (var kind in Enum.GetValues<ScreenplayItemStepType>()) KindList.ReadFilled<ScreenplayItemModel>("steps", "type", kind);
    }

    [Fact]
    public void Members_missing_in_a_script_have_their_defaults()
    {
        // Two conditions without members: the second is about a window. Then a step that ends after its highlights.
        var stored = Read<TutorialModel>(
            "94-A1-61-C2-91-96-82-A6-74-61-72-67-65-74-A1-78-A4-74-79-70-65-05-C0-C0-C0-C0-91-92-00-91-01-92-92-00-80-92-01-81-A4-74-79-70-65-01");
        var step = Assert.Single(stored.steps);
        Assert.Equal((CompleteCondition.ConditionType.selectStartBooster, "x", 0.3f, 0f),
            (step.completeCondition!.type, step.completeCondition.target, step.animDelay, step.stepDelay));
        // The classes are checked as well as the type members, since the kind is held in both and
        // the two must agree.
        Assert.Equal([typeof(WorldStartCondition), typeof(UiStartCondition)], stored.startConditions.Select(condition => condition.GetType()));
        Assert.Equal([StartConditionType.world, StartConditionType.ui], stored.startConditions.Select(condition => condition.type));

        var authored = RecordJson.Read<TutorialModel>(
            """{ "id": "a", "steps": [{ "highlights": [{ "type": "gui" }] }], "startConditions": [{ "type": "quest" }] }""");
        // The stored and the authored tutorial leave out the same members, so one set of
        // expectations holds for both: a default must not depend on the format.
        foreach (var tutorial in (TutorialModel[])[stored, authored])
        {
            var highlight = Assert.IsType<GuiHighlight>(Assert.Single(tutorial.steps[0].highlights));
            Assert.Equal((HighlightType.gui, true, true, 10f, 2, 0.5f),
                (highlight.type, highlight.checkTargetAlive, highlight.interactable, highlight.searchTimeout, highlight.softMaskIndex, highlight.duration));
            Assert.All(tutorial.startConditions,
                condition =>
                    Assert.Equal((-1, -1, -1, -1, "", 0),
                        (condition.match3levelMin, condition.stars, condition.livesCount, condition.maxInstallVersion, condition.activeEvent,
                            condition.quests.Count)));
        }
        // A pointer stored without members has a scale of 1, where a plain float field would start
        // at 0.
        Assert.Equal((1, 1f), (Read<PointerConfig>("90").additionalScaleFactor, Read<PointerConfig>("90").scale));
        Assert.True(Assert.IsType<DialogScenarioStep>(Read<ScenarioStepModel>("92-0C-95-00-00-0B-00-A1-61")).ControlCharactersAnimations);
    }

    [Fact]
    public void Only_damaged_or_unknown_parts_are_lost()
    {
        // Unknown kinds, with a known one between them.
        Assert.IsType<MusicStep>(Assert.Single(Read<ScenarioItemModel>("92-A1-61-94-92-1E-91-01-92-18-95-00-00-19-00-C3-C0-92-1F-C0").steps));
        Assert.IsType<EventStartCondition>(Assert.Single(Read<List<StartCondition>>("93-92-05-80-92-06-80-92-0C-91-80")));
        // If no element is of a known kind, the list is empty and reading still succeeds.
        Assert.Empty(Read<List<ScreenplayStepModel>>("91-92-02-90"));
        // Outside a list there is nothing to skip to: a record that is not a pair of key and value
        // is refused. The reason may be wrapped in further exceptions, hence the innermost
        // message.
        foreach (var type in (Type[])[typeof(StepHighlight), typeof(StartCondition), typeof(ScenarioStepModel), typeof(ScreenplayStepModel)])
            Assert.Contains(
                "union", Assert.ThrowsAny<MessagePackSerializationException>(
                    () => RecordCodec.Read(type, Convert.FromHexString("93000000"))).GetBaseException().Message, StringComparison.OrdinalIgnoreCase);

        var tutorial = RecordJson.Read<TutorialModel>(
            """
            {
              "startConditions": [{ "type": 0 }, { "type": 7 }, 5, { "type": "hudBottomIcon", "id": "a" }],
              "steps": [{ "highlights": [{ "type": "world" }, { "type": "GUI" }, {}, { "type": "geometry", "position": { "x": 1.5, "y": -2 } }] }]
            }
            """);
        // A kind may be given by number or by name. The unknown number 7 and the bare 5, which is
        // no object, are dropped, and their neighbours keep their order.
        Assert.Equal([typeof(WorldStartCondition), typeof(HudBottomIconCondition)], tutorial.startConditions.Select(condition => condition.GetType()));
        // Names are case-sensitive: "GUI" is lost, although "gui" is read in the test above. An
        // element without a type is lost too, and the missing z becomes 0.
        Assert.Equal(new(1.5f, -2, 0), Assert.IsType<GeometryHighlight>(Assert.Single(tutorial.steps[0].highlights)).position);
        // Skipping works on elements. An object in place of the whole list is an error.
        Assert.ThrowsAny<JsonException>(() => RecordJson.Read<TutorialModel>("""{ "startConditions": { "type": 0 } }"""));
    }

    [Fact]
    public void Of_two_scripts_with_the_same_id_the_first_is_played()
    {
        var scenarios = new ScenariosModel { Scenarios = [new() { id = "dawn" }, new() { id = "dusk" }, new() { id = "dusk" }] };
        // Both scripts named dusk have equal contents, so just the identity of the object tells
        // which one was found.
        Assert.Same(scenarios.Scenarios[1], scenarios.GetScenario("dusk"));
        // The ids are compared with their case, and an unknown id gives null instead of an
        // exception.
        Assert.Equal((true, false, null), (scenarios.HasScenario("dawn"), scenarios.HasScenario("Dawn"), scenarios.GetScenario("noon")));

        var screenplays = new ScreenplaysModel { Screenplays = [new() { id = "seal" }, new() { id = "seal" }] };
        Assert.Same(screenplays.Screenplays[0], screenplays.GetScreenplay("seal"));
        Assert.Equal((true, false), (screenplays.HasScreenplay("seal"), screenplays.HasScreenplay("stamp")));
    }

    [Fact]
    public void A_pointer_follows_its_target_until_that_is_gone()
    {
        Vector3? duck = new Vector3(1, 2, 3);
        var pointer = new PointerConfig { targetPosition = Vector3.One };
        var stored = RecordCodec.Write(pointer);
        // The lambda reads the variable at each call, so setting duck to null below changes what
        // the pointer sees.
        pointer.targetGO = () => duck;
        // The function is not part of the record: the bytes are the same with and without it.
        Assert.Equal(stored, RecordCodec.Write(pointer));
        Assert.Equal(duck, pointer.GetTargetPosition());
        duck = null;
        // Once the function returns null, the stored position takes over again.
        Assert.Equal(Vector3.One, pointer.GetTargetPosition());
    }

    static T Read<T>(string bytes) => RecordCodec.Read<T>(Convert.FromHexString(bytes.Replace("-", "")));
}
