/*
 * Provides windows and panels whose behaviour the tests control. Create builds a node with a
 * CanvasGroup and a view that may throw at one named moment: its argument, its show animation or
 * its hide animation. With adds a component and returns the node, so that such nodes can be built
 * in one expression.
 */
using engine.scene;
using engine.tweens;
using engine.ui;
using views;

namespace tests.views;

/// <summary>A window or panel that takes half a second to appear or disappear, and fails on request.</summary>
sealed class TestView : BaseUIController<string>
{
    [Bound] string _failsAt = "";

    public string? Argument { get; private set; }

    /// <summary>Whether the subject of the view has ended.</summary>
    public bool HasEnded { get; set; }

    public override bool IsOutdated => HasEnded;
    public bool IsInteractable => CanvasGroup!.Interactable;

    public static Node Create(string name, string failsAt = "") =>
        new Node(name) { SizeDelta = new(100) }.With(new CanvasGroup()).With(new TestView { _failsAt = failsAt });

    protected override void HandleArguments(string? argument)
    {
        // Stored before a possible failure, so the argument can be read even then.
        Argument = argument;
        // Cancellation has its own exception, since the windows treat it differently from a
        // failure.
        if (_failsAt == "cancellation") throw new OperationCanceledException();
        FailAt("argument");
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        sequence.AppendInterval(0.5);
        FailAt("animation");
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        sequence.AppendInterval(0.5);
        FailAt("hide");
    }

    void FailAt(string moment)
    {
        if (_failsAt == moment) throw new InvalidOperationException($"{Node.Name} fails at its {moment}");
    }
}

static class NodeBuilding
{
    public static Node With(this Node node, Component component)
    {
        node.Add(component);
        return node;
    }
}
