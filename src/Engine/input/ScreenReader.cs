using System.Numerics;
using System.Text;
using engine.draw;
using engine.scene;
using engine.ui;
using engine.ui.controls;

namespace engine.input;

/// <summary>Describes the screen in words, for scripts and tools that play without pictures.</summary>
sealed class ScreenReader(Engine engine)
{
    /// <summary>Number of path elements that are enough to tell elements apart.</summary>
    const int PathParts = 3;

    readonly HitTest _hitTest = new(engine.Renderer, engine.Root);

    /// <summary>
    /// Lists everything that can be tapped, with its position and texts; a star marks elements that a tap would reach, the others are covered. All
    /// other texts follow.
    /// </summary>
    /// <param name="below">Limits the description to this element.</param>
    public string Read(Node below)
    {
        var text = new StringBuilder();
        var handlers = below.AllBelow<IPointerHandler>().Where(static handler => handler is IPointerClick or Selectable).OfType<Component>();
        foreach (var node in handlers.Select(static handler => handler.Node).Distinct())
        {
            if (!node.Active || FindPlace(node) is not { } place || _hitTest.Find(place) is not [var top, ..]) continue;
            char mark = IsWithin(top.Node, node) ? '*' : ' ';
            string state = node.Get<Selectable>()?.IsInteractable() == false ? " (off)" : "";
            text.AppendLine($"{mark} {Write(place)} {ShortPathOf(node)}{state} \"{string.Join(" | ", TextsOf(node))}\"");
        }
        foreach (var label in LabelsOf(below))
        {
            if (label.Node.GetAbove<Selectable>() != null || FindPlace(label.Node) is not { } place) continue;
            text.AppendLine($"  {Write(place)} {label.Node.Parent?.Name}/{label.Node.Name}: {OnOneLine(label.Text)}");
        }
        return text.ToString();
    }

    static IEnumerable<string> TextsOf(Node node) => LabelsOf(node).Select(static label => OnOneLine(label.Text));

    static IEnumerable<ILabel> LabelsOf(Node node) =>
        node.AllBelow<ILabel>().Where(static label => label.Node.Active && label.Text != "" && label.Node.GetAbove<SecretText>() == null);

    static string OnOneLine(string text) => text.Replace('\n', '/');

    /// <summary>Scripts count from the top left corner.</summary>
    static string Write(Vector2 place) => $"{place.X:0} {Screen.Height - place.Y:0}";

    static string ShortPathOf(Node node) => string.Join('/', node.Path.Split('/').TakeLast(PathParts));

    static bool IsWithin(Node? node, Node above)
    {
        while (node != null && node != above) node = node.Parent;
        return node != null;
    }

    /// <summary>Returns null if the element is not on the screen.</summary>
    Vector2? FindPlace(Node node) =>
        engine.Renderer.MainCamera?.WorldToScreen(node.ToWorld(node.Rect.Center)) is { X: >= 0, Y: >= 0 } place
            && place.X <= Screen.Width && place.Y <= Screen.Height
            ? place
            : null;
}
