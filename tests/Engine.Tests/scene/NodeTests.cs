/*
 * Checks the life of nodes and components: when hooks run, what destroying, switching and moving
 * do, and how templates are copied and searched. Witness writes a line to the shared Diary from
 * each hook, and tests compare the joined text, so the order of hooks is part of what is checked.
 * Creating, enabling and disabling are logged within the call that causes them. A step then runs
 * first frames, updates and late updates, and finally the ends of whatever was destroyed.
 */
using System.Numerics;
using engine;
using engine.scene;

namespace tests.scene;

public sealed class NodeTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Diary _log = new();

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_template_comes_to_life_within_the_call_and_has_its_first_frame_before_its_first_update()
    {
        var template = new Node("window");
        template.Add(new Witness(_log));
        new Node("button", template).Add(new Witness(_log));
        new Node("hidden", template) { ActiveSelf = false }.Add(new Witness(_log));
        // The template hangs under no engine, so none of its hooks have run.
        Assert.Equal("", _log.Take());

        var window = template.Clone(_engine.Root);
        // The whole copy is created before any of it is enabled, so an enable hook can rely on its
        // neighbours being created. The hidden part gets neither.
        Assert.Equal("window create, button create, window enable, button enable", _log.Take());
        _engine.Step();
        Assert.Equal("window first, button first, window update, button update, window late, button late", _log.Take());
        window.Find("hidden")!.ActiveSelf = true;
        // Create was put off until this first activation; its first frame still waits for the next
        // step.
        Assert.Equal("hidden create, hidden enable", _log.Take());

        window.ActiveSelf = false;
        Assert.Equal("window disable, button disable, hidden disable", _log.Take());
        _engine.Step();
        window.ActiveSelf = true;
        Assert.Equal("window enable, button enable, hidden enable", _log.Take());
        _engine.Step();
        // Create and first frame happen once, so window and button go straight to their updates.
        // Hidden was switched off again before any step and still has its first frame to come.
        Assert.StartsWith("hidden first, window update", _log.Take());
        Assert.Equal("window", window.Name);
    }

    [Fact]
    public void Nodes_created_in_a_first_frame_have_their_own_before_any_update()
    {
        var first = new Node("first", _engine.Root).Add(new Witness(_log));
        // The second node appears in the middle of the first-frame phase and must still be served
        // before the first node's update.
        first.First = () => new Node("second", _engine.Root).Add(new Witness(_log));
        _log.Take();
        _engine.Step();
        Assert.Equal("first first, second create, second enable, second first, first update, second update, first late, second late", _log.Take());
    }

    [Fact]
    public void Destroyed_nodes_stop_existing_at_once_but_end_after_those_created_in_the_same_frame()
    {
        var old = new Node("old", _engine.Root);
        var part = new Node("part", old).Add(new Witness(_log));
        part.Update = () =>
        {
            old.Destroy();
            // Existence ends at once for the node and all below it, though the hooks for the end
            // are still to come. An exception in a hook does not reach the test, but it would skip
            // the lines below, and the missing entries for new would fail the comparison.
            Assert.False(old.Exists || part.Exists || part.Node.Exists);
            new Node("new", _engine.Root).Add(new Witness(_log));
            // Changing destroyed nodes must neither throw nor bring them back to life.
            old.AnchoredPosition = Vector2.One;
            part.Node.ActiveSelf = true;
        };
        _engine.Step();
        // The destroyed part still gets its late update in this frame. Its disable and destroy
        // come last, after the late update of the node created meanwhile.
        Assert.Equal("part create, part enable, part first, part update, new create, new enable, new first, " +
            "part late, new late, part disable, part destroy", _log.Take());
        Assert.Equal("new", Assert.Single(_engine.Root.Children).Name);
        // Destroying or switching what has already ended has no effect: the next step logs nothing
        // but the new node.
        old.Destroy();
        old.ActiveSelf = false;
        old.ActiveSelf = true;
        part.Destroy();
        _engine.Step();
        Assert.Equal("new update, new late", _log.Take());
    }

    [Fact]
    public void A_part_that_was_never_active_is_not_notified_of_its_end()
    {
        var parent = new Node("parent", _engine.Root);
        new Node("hidden", parent) { ActiveSelf = false }.Add(new Witness(_log));
        parent.Destroy();
        _engine.Step();
        // The hidden witness had no create or enable, so it gets no disable or destroy to match.
        Assert.Equal("", _log.Take());
    }

    [Fact]
    public void A_component_can_be_switched_and_destroyed_alone()
    {
        var node = new Node("node", _engine.Root);
        var one = node.Add(new Witness(_log));
        var two = node.Add(new Witness(_log));
        _engine.Step();
        _log.Take();
        one.Enabled = false;
        two.Destroy();
        // The destroyed component is skipped by searches at once, and the disable logged so far
        // belongs to the one switched off.
        Assert.Same(one, node.Get<Witness>());
        Assert.Equal("node disable", _log.Take());
        _engine.Step();
        // Both witnesses share the node's name. These entries are from the destroyed one, which
        // runs through this frame before it ends; the other is disabled and silent.
        Assert.Equal("node update, node late, node disable, node destroy", _log.Take());
        one.Enabled = true;
        Assert.Equal("node enable", _log.Take());
        Assert.Single(node.Components);
    }

    [Fact]
    public void A_failing_hook_does_not_stop_the_others()
    {
        var bad = new Node("bad", _engine.Root).Add(new Witness(_log));
        // Witness logs before it calls the action, so the entries appear although both hooks
        // throw. The late update of the failing component itself must run too.
        bad.First = bad.Update = () => throw new InvalidOperationException("broken");
        new Node("good", _engine.Root).Add(new Witness(_log));
        _engine.Step();
        Assert.EndsWith("good update, bad late, good late", _log.Take());
    }

    [Fact]
    public void Changing_the_parent_keeps_the_place_on_screen_or_the_local_placement()
    {
        // The parents differ in scale, angle and size, and the child is stretched between its
        // parent's corners with an off-centre pivot. Keeping its place therefore means recomputing
        // its local values, not just its position.
        var left = new Node("left", _engine.Root) { AnchoredPosition = new Vector2(-100, 0), Scale = new Vector2(2), SizeDelta = new Vector2(200) };
        var right = new Node("right", _engine.Root) { AnchoredPosition = new Vector2(300, 50), Angle = 90, SizeDelta = new Vector2(50) };
        var node = new Node("node", left)
        {
            AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, AnchoredPosition = new Vector2(10, 20), SizeDelta = new Vector2(-40),
            Pivot = new Vector2(0, 0.5f), Angle = 30,
        };
        var corners = Corners();
        node.SetParent(right);
        Assert.All(corners.Zip(Corners()), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 0.01f, $"{pair}"));
        node.SetParent(left);
        // Going back must lead to the same corners, so errors do not build up on the way.
        Assert.All(corners.Zip(Corners()), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 0.01f, $"{pair}"));

        var place = (node.AnchoredPosition, node.SizeDelta, node.Angle, node.Scale);
        // Here the local values stay as they are, and the place on screen may change.
        node.SetParent(right, keepWorldPlace: false);
        Assert.Equal(place, (node.AnchoredPosition, node.SizeDelta, node.Angle, node.Scale));

        // Two opposite corners and the pivot's position together reveal a shift, a turn or a
        // change of size.
        Vector2[] Corners() => [node.ToWorld(node.Rect.Min), node.ToWorld(node.Rect.Max), node.Position];
    }

    [Fact]
    public void Moving_a_node_to_a_hidden_parent_disables_it()
    {
        var hidden = new Node("hidden", _engine.Root) { ActiveSelf = false };
        var node = new Node("node", _engine.Root);
        node.Add(new Witness(_log));
        _log.Take();
        node.SetParent(hidden);
        // The node's own switch was not touched; it is disabled through its parent and comes back
        // with it.
        Assert.Equal("node disable", _log.Take());
        hidden.ActiveSelf = true;
        Assert.Equal("node enable", _log.Take());
        // Node is by now a child of hidden, so this would close a circle in the tree.
        Assert.Throws<InvalidOperationException>(() => hidden.SetParent(node));
    }

    [Fact]
    public void A_copy_refers_to_its_own_parts_shares_what_lies_outside_and_starts_without_listeners()
    {
        var outside = new Node("outside");
        var template = new Node("template");
        var links = template.Add<Links>();
        var child = new Node("child", template);
        // The same record is put into the array twice, to check that the copy holds one new record
        // twice and not two separate ones.
        var record = new Record { Target = child };
        links.Own = child;
        links.Outside = outside;
        links.Nodes = [child, outside];
        links.Witnesses = new() { ["a"] = child.Add(new Witness(_log)) };
        links.Records = [record, record];
        links.Numbers = [1, 2];
        links.Clicked += () => _log.Add("clicked");

        // Copied without a parent, so no hooks run and the diary stays empty for the check of the
        // listener at the end.
        var copy = template.Clone(null).Get<Links>()!;
        var twin = copy.Node.Children[0];
        Assert.NotSame(child, twin);
        Assert.Same(twin, copy.Own);
        // Outside is not below the template, so the copy refers to the same node, also within its
        // list.
        Assert.Same(outside, copy.Outside);
        Assert.Equal([twin, outside], copy.Nodes);
        Assert.Same(twin.Get<Witness>(), copy.Witnesses["a"]);
        Assert.Same(twin, copy.Records[0].Target);
        Assert.Same(copy.Records[0], copy.Records[1]);
        copy.Numbers.Add(3);
        // The copy has a list of its own: adding to it leaves the template's unchanged.
        Assert.Equal([1, 2], links.Numbers);
        copy.Click();
        Assert.Equal("", _log.Take());
    }

    [Fact]
    public void Searching_finds_classes_and_interfaces_upwards_and_downwards()
    {
        var top = new Node("top", _engine.Root);
        var witness = top.Add(new Witness(_log));
        var middle = new Node("middle", top);
        var hidden = new Node("hidden", middle) { ActiveSelf = false }.Add(new Witness(_log));
        var last = new Node("last", middle).Add(new Witness(_log));
        Assert.Same(witness, middle.GetAbove<IWitness>());
        // The hidden witness comes first in the tree but is passed over unless inactive nodes are
        // asked for.
        Assert.Same(last, middle.GetBelow<IWitness>());
        Assert.Same(hidden, middle.GetBelow<IWitness>(withInactive: true));
        // The search begins with the node itself and goes down in tree order.
        Assert.Equal([witness, hidden, last], top.AllBelow<Witness>(withInactive: true));
        // Require looks at the node alone; witnesses above and below do not count.
        Assert.Throws<InvalidOperationException>(middle.Require<Witness>);
        Assert.Same(last.Node, top.Find("last"));
    }

    interface IWitness;

    sealed class Witness : Component, IWitness
    {
        /// <summary>
        /// A clone must write to the diary of its test. If the field were not carried over, its
        /// entries would end up in the new Diary made here and be lost.
        /// </summary>
        [Bound] Diary _log = new();
        public Action? First, Update;

        public Witness() { }
        public Witness(Diary log) => _log = log;

        protected override void OnCreate() => _log.Add($"{Node.Name} create");
        protected override void OnEnable() => _log.Add($"{Node.Name} enable");

        protected override void OnFirstFrame()
        {
            // Logged before the action, so that the entry stays even if the action throws, and
            // precedes whatever the action logs.
            _log.Add($"{Node.Name} first");
            First?.Invoke();
        }

        protected override void OnUpdate()
        {
            _log.Add($"{Node.Name} update");
            Update?.Invoke();
        }

        protected override void OnLateUpdate() => _log.Add($"{Node.Name} late");
        protected override void OnDisable() => _log.Add($"{Node.Name} disable");
        protected override void OnDestroy() => _log.Add($"{Node.Name} destroy");
    }

    /// <summary>
    /// A plain class and not a component, to check that references inside ordinary objects are
    /// redirected to the copy as well.
    /// </summary>
    sealed class Record
    {
        [Bound] public Node? Target;
    }

    sealed class Links : Component
    {
        /// <summary>
        /// Links covers the shapes a copied reference may take: a single field, a list, a
        /// dictionary, an array of objects and a list of plain values.
        /// </summary>
        [Bound] public Node? Own, Outside;
        [Bound] public List<Node> Nodes = [];
        [Bound] public Dictionary<string, Witness> Witnesses = [];
        [Bound] public Record[] Records = [];
        [Bound] public List<int> Numbers = [];
        public event Action? Clicked;
        public void Click() => Clicked?.Invoke();
    }
}
