/*
 * Checks how a territory is shifted to fit the screen and how a building places itself and times
 * its effects. Both tests create a bare engine and build their nodes in code, without a running
 * game. The effects are small recorders that write to one shared list, so the order of the entries
 * is the order in which the building activated them. Time moves only through Step, and coroutines
 * of the building have to be started with Run.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using model.content;
using spares.world;
using world.buildings;

namespace tests.world;

public sealed class BuildingTests
{
    [Theory]
    [InlineData(16 / 9f, 7.7778f)] // wide: 7/12 of the way
    [InlineData(4 / 3f, -10)] // narrow: a third
    [InlineData(1, -20)]
    [InlineData(2.2f, 100)] // has its own value
    public void A_territory_is_fitted_to_the_screen(float ratio, float offset)
    {
        using var engine = new Engine();
        // The specified size is for a ratio of 2.25, but 2.2 is close enough to use it, and its
        // offset of 100 then replaces the calculated one.
        var mover = new Node("territory", engine.Root)
            .Add(Bind(new WorldMover(), "_specifiedSizes", new SpecifiedMoverSize[] { new() { Ratio = 2.25f, Offset = 100, Size = 2 } }));
        // The first range serves wide screens: -10 + 30.4762 * 7/12 = 7.7778. The second serves
        // narrow ones: -20 + 30 / 3 = -10, and a ratio of 1 gets its lower end. The other two
        // ranges run from 1 to 1, so they add no variation.
        mover.SetParams(new() { Min = -10, Max = 20.4762f }, new() { Min = -20, Max = 10 }, new() { Min = 1, Max = 1 }, new() { Min = 1, Max = 1 });
        mover.Apply(ratio);
        Assert.Equal(offset, mover.Node.LocalPosition.X, 0.01f);
    }

    [Fact]
    public void Effects_of_a_building_start_in_their_frames_and_end_when_its_look_changes()
    {
        using var engine = new Engine();
        var root = new Node("well", engine.Root);
        var happened = new List<string>();
        // The frames are deliberately out of order, so the sorted list below shows that start
        // times count and not the order of the children.
        foreach (int frame in new[] { 15, 45, 30 })
            new Node($"{frame}", root).Add(new TestEffect(happened) { PlayOnInstantiate = true, PlayOnAnyIdle = true, TurnOffIdlesOnSwitch = true })
                .SetStartTime(frame);
        // The effects are already in the tree when the group and the building are added, and Init
        // comes after both.
        root.Add<BuildingComponentGroup>();
        var building = root.Add<Building>();
        building.Init(
            new BuildingModel
            {
                Position = new Vector3(3, 4, 5),
                MoverModel = new()
                {
                    Offsets = [new() { MinRatio = 1.5f, Offset = new(10, 0, 0) }, new() { MinRatio = Screen.Aspect, Offset = new(50, 0, 0) }],
                },
            });
        // The x is 3 + 10 = 13. The offset whose MinRatio equals the aspect of the screen is not
        // applied, and the z of the model ends up in Z.
        Assert.Equal((new Vector2(13, 4), 5), (root.LocalPosition, root.Z));

        building.Run(building.Hide());
        // Start times fit 30 frames a second: frame 15 is due at 0.5 seconds, 30 at 1 and 45 at
        // 1.5. So one effect has started after 0.55 seconds and all three after 1.55.
        Step(engine, 0.55f);
        Assert.Equal(["15 Instantiate"], happened);
        Step(engine, 1);
        Assert.Equal(["15 Instantiate", "30 Instantiate", "45 Instantiate"], happened);
        // Without a transition the idle effects start at once, in the order of their frames but
        // without waiting for them.
        building.Run(building.UpdateIdle(0, transition: false));
        Assert.Equal(["15 Idle", "30 Idle", "45 Idle"], happened[3..]);
        // Changing to another look turns the effects off, because TurnOffIdlesOnSwitch is set on
        // them.
        building.Run(building.UpdateIdle(1, transition: false));
        Assert.All(root.Children, static effect => Assert.False(effect.ActiveSelf));
    }

    /// <summary>
    /// Counts 60 engine steps for a second, so 0.55 becomes 33 steps.
    /// </summary>
    static void Step(Engine engine, float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) engine.Step();
    }

    /// <summary>
    /// Fills a private field by reflection. The name is a plain string, so renaming the field
    /// compiles but makes GetField return null and the test fail here. A private field of a base
    /// class is not found either.
    /// </summary>
    static T Bind<T>(T component, string field, object value)
    {
        typeof(T).GetField(field, System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!.SetValue(component, value);
        return component;
    }

    sealed class TestEffect(List<string> happened) : BuildingComponent
    {
        public override void Activate(VFXState state) => happened.Add($"{Node.Name} {state}");
    }
}
