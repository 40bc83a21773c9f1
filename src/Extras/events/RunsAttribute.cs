using System.Reflection;
using core;

namespace events;

/// <summary>Defines the type of event that a controller handles. Its constructor receives the event's configuration.</summary>
/// <param name="kind">A member of one of the enumerations of events.</param>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RunsAttribute(object kind) : Attribute
{
    static readonly Lazy<Dictionary<object, Type>> Controllers = new(static () => typeof(RunsAttribute).Assembly.GetTypes()
        .Where(static type => type.IsAssignableTo(typeof(IEventController)))
        .SelectMany(static type => type.GetCustomAttributes<RunsAttribute>(inherit: false), static (type, line) => (line.Kind, type))
        .ToDictionary());

    object Kind => kind;

    /// <summary>Returns null for an unsupported type.</summary>
    public static Type? FindController(Enum kind) => Controllers.Value.GetValueOrDefault(kind);

    /// <summary>Returns null for an unsupported type.</summary>
    public static IEventController? CreateController(Enum kind, object configuration) =>
        FindController(kind) is { } type
            ? (IEventController?)Activator.CreateInstance(
                type, BindingFlags.Public | BindingFlags.Instance | BindingFlags.DoNotWrapExceptions, null, [configuration], null)
            : null;
}
