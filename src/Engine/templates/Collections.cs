using System.Collections;
using System.Runtime.CompilerServices;
using engine.scene;

namespace engine.templates;

/// <summary>Creates lists, arrays, sets and maps for the fields of components.</summary>
static class Collections
{
    /// <summary>Returns the types of a collection's contents; null for other types. Only maps have a key.</summary>
    public static (Type? Key, Type Item)? GetContent(Type type)
    {
        if (type.IsArray) return (null, type.GetElementType()!);
        if (!type.IsGenericType || !type.IsAssignableTo(typeof(IEnumerable))) return null;
        var arguments = type.GetGenericArguments();
        return arguments.Length == 2 ? (arguments[0], arguments[1]) : (null, arguments[0]);
    }

    public static object Create(Type type, IReadOnlyList<(object? Key, object? Item)> entries)
    {
        var (key, item) = GetContent(type)!.Value;
        if (key != null)
        {
            var map = (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, item))!;
            // Unreadable keys have already been reported.
            foreach (var entry in entries.Where(static entry => entry.Key != null)) map[entry.Key!] = entry.Item;
            return map;
        }
        var array = Array.CreateInstance(item, entries.Count);
        for (int i = 0; i < entries.Count; i++) array.SetValue(entries[i].Item, i);
        return type.IsInstanceOfType(array) ? array : Activator.CreateInstance(type, array)!;
    }

    /// <summary>Creates a record, whose fields are filled in afterwards.</summary>
    public static object CreateRecord(Type type) =>
        type.IsValueType || type.GetConstructor([]) == null ? RuntimeHelpers.GetUninitializedObject(type) : BoundFields.Of(type).Create();
}
