/*
 * Checks small helpers that have little to do with each other: a state holder, deep copies, random
 * choice, a JSON converter, camera zoom and a view pool. Each test builds its own objects, and the
 * nested classes at the end are the simplest ones that the helpers accept. The running game
 * supplies the root node, and the camera test also steps its frames.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using model.config;
using Newtonsoft.Json;
using spares.core;

namespace tests.core;

public sealed class UtilityTests : IDisposable
{
    readonly RunningGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void States_are_left_and_entered_in_turn()
    {
        var steps = new List<string>();
        // The key given here is the state that Reset enters.
        var holder = new StateHolder<Step>("start");
        holder.OnChangeStateEvent += key => steps.Add($"now {key}");
        holder.RegisterState(new Step("start", steps));
        holder.RegisterState(new Step("end", steps));
        holder.ChangeState("start");
        // A change to the current state does nothing, so the expected text has no second "+start"
        // here.
        holder.ChangeState("start");
        holder.ChangeState("end");
        holder.Reset();
        // Unlike ChangeState, Reset leaves and enters the start state again even if it is already
        // current. The event comes after the new state has been entered.
        holder.Reset();
        Assert.Equal("+start, now start, -start, +end, now end, -end, +start, now start, -start, +start, now start", string.Join(", ", steps));
        Assert.Throws<ArgumentException>(() => holder.ChangeState("nowhere"));
        // The failed change must not have left the current state.
        Assert.Equal("start", holder.CurrentState?.Key);
    }

    [Fact]
    public void A_copy_shares_nothing_with_the_original_but_has_the_same_references()
    {
        var original = new Crate { Label = "pears", Pieces = { ["a"] = [new Crate { Label = "one" }], ["b"] = [] } };
        original.Inner = original.Pieces["a"][0];
        // The crates now refer to each other in a circle, so a copy that did not remember what it
        // has already copied would never end.
        original.Inner.Inner = original;
        // Listeners must not be copied: opening the copy below would otherwise run this one and
        // fail the test.
        original.Opened += () => Assert.Fail("The copy has listeners");

        var copy = original.Copy();
        Assert.Same(copy.Pieces["a"][0], copy.Inner);
        Assert.Same(copy, copy.Inner!.Inner);
        copy.Inner.Label = "other";
        copy.Pieces["b"].Add(copy);
        copy.Open();
        Assert.Equal(("one", 0), (original.Inner.Label, original.Pieces["b"].Count));

        var shelves = new[,] { { original, null }, { null, original.Inner } };
        var others = shelves.Copy();
        Assert.NotSame(original.Inner, others[1, 1]);
        // The inner crate is reached both through the first cell and through the last one. One
        // call to Copy must make a single copy of it for both.
        Assert.Same(others[0, 0]!.Inner, others[1, 1]);
    }

    [Fact]
    public void Every_element_is_drawn_once_before_any_repeats()
    {
        var drawn = new RandomList<int>([1, 2, 3], new Random(5));
        // Sorting removes the order of the draw, so each group of three only has to contain the
        // three elements once.
        for (int round = 0; round < 5; round++) Assert.Equal([1, 2, 3], Enumerable.Range(0, 3).Select(_ => drawn.GetRandomElement()).Order());
    }

    [Fact]
    public void Every_order_is_equally_likely()
    {
        var random = new Random(3);
        var orders = Enumerable.Range(0, 6000).CountBy(_ =>
        {
            int[] list = [1, 2, 3];
            list.Shuffle(random);
            return string.Join("", list);
        }).ToDictionary();
        Assert.Equal(6, orders.Count);
        // With six orders, 1000 of each are expected. The standard deviation is about 29, so the
        // limits lie some five deviations away, and the fixed seed keeps the result the same on
        // each run.
        Assert.All(orders.Values, static count => Assert.InRange(count, 850, 1150));
    }

    [Fact]
    public void A_set_of_texts_is_written_as_an_object()
    {
        var converter = new CustomHashSetConverter();
        string json = JsonConvert.SerializeObject(new HashSet<string> { "a", "b" }, converter);
        // Each text is both the name and the value of its property.
        Assert.Equal("""{"a":"a","b":"b"}""", json);
        Assert.Equal(["a", "b"], JsonConvert.DeserializeObject<HashSet<string>>(json, converter));
    }

    [Fact]
    public void A_zoom_stays_within_the_visible_area()
    {
        var camera = new Node("camera", _game.Engine.Root).Add(new Camera { HalfHeight = 540 });
        Assert.Equal(Vector2.Zero, CameraScaleUtil.CalcPosWithScale(camera, 270, Vector2.Zero));
        // Halving the height from 540 to 270 leaves 270 units to move up or down, and 480
        // sideways. The wish for 5000 and -540 is cut to these limits.
        Assert.Equal(new Vector2(480, -270), CameraScaleUtil.CalcPosWithScale(camera, 270, new Vector2(5000, -540)));
        var moving = CameraScaleUtil.MoveCamera(camera, new Vector2(480, 0), 270, 0.5f);
        _game.Step(40);
        Assert.True(moving.IsCompletedSuccessfully);
        Assert.Equal((270, new Vector2(480, 0)), (camera.HalfHeight, camera.Node.Position));
    }

    [Fact]
    public void Views_in_a_pool_are_reused()
    {
        var storage = new Node("storage", _game.Engine.Root);
        using var pool = new ViewObjectPool<Card>(new Node("card").Add<Card>(), storage);
        // Nothing has been returned yet, so the pool has to hand out two different cards.
        var (first, second) = (pool.Pop(), pool.Pop());
        first.Item = "fox";
        first.Node.SetParent(_game.Engine.Root);
        pool.Push(first);
        pool.Push(second);
        // Push moves the card back under the storage, switches it off and calls Reset, which
        // clears the item.
        Assert.Equal((storage, false, ""), (first.Node.Parent, first.Node.ActiveSelf, first.Item));
        // Cards come back in the order in which they were returned. The popped card stays under
        // the storage until its user moves it, so two children remain.
        Assert.Same(first, pool.Pop());
        Assert.Equal(2, storage.Children.Count);
    }

    sealed class Card : Component, IPoolObject
    {
        public string Item = "";

        public void Reset() => Item = "";
    }

    /// <summary>
    /// The list of steps serves as the object that has the states, so each state writes its own
    /// entries into it.
    /// </summary>
    sealed class Step(string key, List<string> steps) : State<List<string>>(key, steps)
    {
        protected override void OnEnter() => ObjectWithStates.Add($"+{Key}");
        protected override void OnExit() => ObjectWithStates.Add($"-{Key}");
    }

    sealed class Crate
    {
        public string Label = "";
        public Crate? Inner;
        public readonly Dictionary<string, List<Crate>> Pieces = [];

        public event Action? Opened;

        public void Open() => Opened?.Invoke();
    }
}
