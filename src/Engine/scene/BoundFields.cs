/*
 * Finds the marked fields of a type by reflection and keeps the result, so that the search is not
 * repeated for each clone. Copier reads the fields from All and fills them in an object made by
 * Create.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace engine.scene;

/// <summary>The fields of a type, and of its bases, that are marked <see cref="BoundAttribute"/>.</summary>
public sealed class BoundFields
{
    static readonly ConcurrentDictionary<Type, BoundFields> Known = new();

    readonly Type _type;
    readonly bool _hasConstructor;

    BoundFields(Type type)
    {
        _type = type;
        var fields = new List<FieldInfo>();
        // Goes level by level because GetFields on a derived type leaves out the private fields of
        // its bases.
        for (var level = type; level != null && level != typeof(object); level = level.BaseType)
            fields.AddRange(level
                .GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(static f => f.IsDefined(typeof(BoundAttribute))));
        All = fields.ToArray();
        // Only noted here, since Copier also looks up types that it never creates; Create throws
        // if it is missing.
        _hasConstructor = type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null;
    }

    public IReadOnlyList<FieldInfo> All { get; }

    public static BoundFields Of(Type type) => Known.GetOrAdd(type, static t => new BoundFields(t));

    /// <summary>Creates an object of the type with its initial values.</summary>
    internal object Create() => _hasConstructor
        ? Activator.CreateInstance(_type, nonPublic: true)!
        : throw new InvalidOperationException("A component needs a constructor without parameters");
}
