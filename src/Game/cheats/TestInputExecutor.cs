using System.Collections;
using System.Numerics;
using System.Reflection;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;

namespace cheats;

/// <summary>Shows which control is under the pointer, and which components refer to it, after a right click while Alt is held.</summary>
public sealed class TestInputExecutor : Component
{
    const int RightButton = 1;
    const float ShownSeconds = 5, DistanceToPointer = 30;

    [Bound] Node _inspection;
    [Bound] Label _textToShow;
    Routine? _textCoroutine;

    /// <summary>Names the topmost control under the pointer, followed by the chain of fields that lead to it.</summary>
    public static string Inspect()
    {
        var hits = Engine.Current.Pointer.FindAll(Engine.Current.Input.Pointer);
        if (hits.Select(static hit => hit.Get<Selectable>()).FirstOrDefault(static found => found != null) is not { } control)
            return "No elements under pointer";
        List<string> lines = [$"slcName: {control.Node.Name}", "References:"];
        Component current = control;
        for (var node = control.Node.Parent; node != null; node = node.Parent)
            foreach (var component in node.Components)
            {
                if (FindField(component, current) is not { } field) continue;
                // The field of a property is called <Name>k__BackingField.
                lines.Add($"name: {node.Name}, class: {component.GetType().Name}, fieldName: {field.Name.TrimStart('<').Split('>')[0]}");
                current = component;
                break;
            }
        return string.Join('\n', lines);
    }

    protected override void OnUpdate()
    {
        if (!Engine.Current.Input.IsHeld(Key.Alt) || !Engine.Current.Input.WentUp(RightButton)) return;
        _textCoroutine?.Stop();
        _textCoroutine = Run(Show(Inspect()));
    }

    /// <summary>Returns the field that holds the target, which may be a private one of a base class.</summary>
    static FieldInfo? FindField(Component owner, Component target)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = owner.GetType(); type != null; type = type.BaseType)
            if (Array.Find(type.GetFields(own), field => ReferenceEquals(field.GetValue(owner), target)) is { } found) return found;
        return null;
    }

    IEnumerator Show(string text)
    {
        _textToShow.Text = text;
        _inspection.ActiveSelf = true;
        var pointer = Node.ToLocal(Engine.Current.Renderer.MainCamera!.ScreenToWorld(Engine.Current.Input.Pointer));
        // The pivot is the lower left corner. The whole text stays on the screen.
        var corner = pointer + new Vector2(DistanceToPointer, -_inspection.Size.Y);
        _inspection.LocalPosition = Vector2.Clamp(corner, Node.Rect.Min, Node.Rect.Max - _inspection.Size);
        yield return new Pause(ShownSeconds);
        Log.Info(text);
        _inspection.ActiveSelf = false;
    }
}
