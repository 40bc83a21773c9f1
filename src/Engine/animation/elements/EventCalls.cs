/*
 * Turns an event of an animation into a method call by reflection. Call picks the node and tries
 * its components in order; TryCall invokes the first method of a component that fits both name and
 * argument. The search ends with that call, and a warning is logged if nothing fits.
 */
using System.Globalization;
using System.Reflection;
using engine.scene;

namespace engine.animation.elements;

/// <summary>
/// Calls the method that an event of an animation names: "hit" of a component next to the animator, or "sparks.Play" of an element below it.
/// </summary>
static class EventCalls
{
    public static void Call(Node root, AnimationEvent happening)
    {
        // "sparks.Play" gives the node "sparks" and the method "Play"; "hit" has no dot, so the
        // index is -1 and the whole name is the method, on the root itself.
        int dot = happening.Name.LastIndexOf('.');
        var node = dot < 0 ? root : root.Find(happening.Name[..dot]);
        string name = happening.Name[(dot + 1)..];
        if (node != null)
            foreach (var component in node.Components)
                if (TryCall(component, name, happening.Argument)) return;
        Log.Warning($"{root.Path} has nothing that an event '{happening.Name}' could call");
    }

    static bool TryCall(Component component, string name, string? argument)
    {
        foreach (var method in component.GetType().GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (method.Name != name || method.ContainsGenericParameters) continue;
            var parameters = method.GetParameters();
            object?[] values = parameters.Select(static parameter => parameter.DefaultValue).ToArray();
            if (argument != null)
            {
                // The argument goes to the first parameter. If it can't be converted, the next
                // overload is tried.
                if (parameters.Length == 0 || !TryConvert(argument, parameters[0].ParameterType, out values[0])) continue;
            }
            else if (parameters.Any(static parameter => !parameter.HasDefaultValue)) continue;
            method.Invoke(component, values);
            return true;
        }
        return false;
    }

    static bool TryConvert(string text, Type type, out object? value)
    {
        try
        {
            // The invariant culture reads "0.5" the same way on any system. Text that doesn't fit
            // the type throws, which is turned into false below.
            value = type.IsEnum ? Enum.Parse(type, text) : Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception failure) when (failure is FormatException or ArgumentException or InvalidCastException or OverflowException)
        {
            value = null;
            return false;
        }
    }
}
