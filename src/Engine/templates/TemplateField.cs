using System.Collections.Concurrent;
using System.Reflection;
using engine.scene;

namespace engine.templates;

/// <summary>A field that views can set. In views, its name has no underscore and begins with a lower-case letter.</summary>
sealed record TemplateField(string Name, FieldInfo Info, bool IsOptional)
{
    static readonly ConcurrentDictionary<Type, TemplateField[]> OfBound = new(), OfAll = new();

    /// <summary>Returns the fields of a component that views can set.</summary>
    public static TemplateField[] Of(Type component) =>
        OfBound.GetOrAdd(component, static type => Create(BoundFields.Of(type).All));

    /// <summary>Returns the fields that can be set in an entry of a list.</summary>
    public static TemplateField[] OfEntry(Type type) => OfAll.GetOrAdd(type, static type =>
    {
        var bound = BoundFields.Of(type).All;
        return Create(bound.Count > 0 ? bound : type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic));
    });

    static string NameOf(string field)
    {
        // The compiler keeps the value of a property in a field called <Property>k__BackingField.
        string name = field.StartsWith('<') ? field[1..field.IndexOf('>')]
            : field.StartsWith("m_", StringComparison.Ordinal) ? field[2..]
            : field.TrimStart('_');
        return char.ToLowerInvariant(name[0]) + name[1..];
    }

    static TemplateField[] Create(IEnumerable<FieldInfo> fields)
    {
        var nullability = new NullabilityInfoContext();
        return fields.Select(field => new TemplateField(NameOf(field.Name), field,
            field.FieldType.IsValueType || nullability.Create(field).ReadState == NullabilityState.Nullable)).ToArray();
    }
}
