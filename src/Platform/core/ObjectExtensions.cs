/*
 * Deep-copies object graphs by reflection: an object is cloned shallowly, then its fields or array
 * elements that are not plain are replaced by copies, recursively. One dictionary per call maps
 * originals to their copies by identity.
 */
using System.Reflection;

namespace core;

public static class ObjectExtensions
{
    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Func<object, object> CloneMethod =
        typeof(object).GetMethod("MemberwiseClone", OwnFields)!.CreateDelegate<Func<object, object>>();

    /// <summary>Creates a deep copy of a record. Shared objects stay shared within the copy; listeners are not copied.</summary>
    public static T Copy<T>(this T original) where T : class => (T)Copy(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    static object? Copy(object? original, Dictionary<object, object> copies)
    {
        if (original is null or Delegate) return null;
        if (IsPlain(original.GetType())) return original;
        if (copies.TryGetValue(original, out var known)) return known;
        var copy = CloneMethod(original);
        // Registered before its fields are visited, so that a cycle, such as a parent and child
        // pointing at each other, ends at the known copy.
        copies.Add(original, copy);
        if (copy is Array array) CopyElements(array, copies);
        // Reflection does not return a base class's private fields from the derived type, hence
        // the walk up.
        for (var type = original.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
                if (!IsPlain(field.FieldType)) field.SetValue(copy, Copy(field.GetValue(original), copies));
        return copy;
    }

    static void CopyElements(Array array, Dictionary<object, object> copies)
    {
        // An int[] or string[] is already complete after the shallow clone.
        if (!IsPlain(array.GetType().GetElementType()!)) array.ForEach((elements, place) => elements.SetValue(Copy(elements.GetValue(place), copies), place));
    }

    static bool IsPlain(Type type) => type.IsPrimitive || type.IsEnum || type.IsPointer || type == typeof(string) || typeof(Type).IsAssignableFrom(type);
}
