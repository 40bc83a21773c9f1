/*
 * Resolves a property name to a pair of delegates that pass its value as a Vector4, or as an
 * object if it is an asset. Find looks first in the fixed table of node properties, then at each
 * component in turn: the tint for "color", otherwise an accessor that Create compiles from
 * reflection. Pack and the To methods are the two directions of the conversion and have to agree
 * on the use of the components.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Numerics;
using System.Reflection;
using engine.draw;
using engine.scene;
using engine.templates;

namespace engine.animation.elements;

/// <summary>Reads and writes one property of a node or a component for animations. All numbers are passed as vectors.</summary>
sealed class PropertyAccess
{
    /// <summary>
    /// Failed lookups are kept as null too, so the reflection is not repeated for them. An accessor
    /// holds no owner, so all components of one type can share it.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), PropertyAccess?> Known = new();

    /// <summary>
    /// These names win over members of the same name in components, because Find looks here first.
    /// </summary>
    static readonly Dictionary<string, PropertyAccess> OfNodes = new()
    {
        ["pos"] = Of(static node => Pack(node.AnchoredPosition), static (node, v) => node.AnchoredPosition = ToVector2(v)),
        ["angle"] = Of(static node => Pack(node.Angle), static (node, v) => node.Angle = v.X),
        ["scale"] = Of(static node => Pack(node.Scale), static (node, v) => node.Scale = ToVector2(v)),
        ["size"] = Of(static node => Pack(node.SizeDelta), static (node, v) => node.SizeDelta = ToVector2(v)),
        ["z"] = Of(static node => Pack(node.Z), static (node, v) => node.Z = v.X),
        ["active"] = Of(static node => Pack(node.ActiveSelf), static (node, v) => node.ActiveSelf = ToBool(v)),
    };

    /// <summary>Opacity is a property of its own, so that both can be animated.</summary>
    static readonly PropertyAccess Tint = new()
    {
        Get = static looks => Pack(((IColored)looks).Color),
        Set = static (looks, value) => ((IColored)looks).Color = ToColor(value).WithAlpha(((IColored)looks).Color.A),
    };

    /// <summary>
    /// The owner passed in must be the one that Find returned with this accessor, or another of its
    /// type, since the delegates cast it.
    /// </summary>
    public required Func<object, Vector4> Get { get; init; }
    public required Action<object, Vector4> Set { get; init; }

    /// <summary>For pictures and other assets that are animated by name.</summary>
    public Type? AssetType { get; private init; }
    /// <summary>
    /// Set together with AssetType and SetAsset, so testing AssetType tells whether these can be
    /// used.
    /// </summary>
    public Func<object, object?>? GetAsset { get; private init; }
    public Action<object, object?>? SetAsset { get; private init; }

    /// <summary>Finds a property of the node, or any field that a view could set. Null if there is none of that name.</summary>
    public static (object Owner, PropertyAccess Access)? Find(Node node, string name)
    {
        if (OfNodes.TryGetValue(name, out var place)) return (node, place);
        foreach (var component in node.Components)
        {
            // Comes before the general lookup, so that writing a colour keeps the current alpha of
            // the component.
            if (name == "color" && component is IColored) return (component, Tint);
            if (Known.GetOrAdd((component.GetType(), name), static key => Create(key.Item1, key.Item2)) is { } access) return (component, access);
        }
        return null;
    }

    static PropertyAccess Of(Func<Node, Vector4> get, Action<Node, Vector4> set) =>
        new() { Get = node => get((Node)node), Set = (node, value) => set((Node)node, value) };

    /// <summary>Prefers a property to the field behind it, because setting a property also updates the display.</summary>
    static PropertyAccess? Create(Type type, string name)
    {
        // The name "speed" looks for a public property "Speed"; the field lookup below uses the
        // name unchanged.
        var property = type.GetProperty(char.ToUpperInvariant(name[0]) + name[1..], BindingFlags.Instance | BindingFlags.Public);
        // A property without a public setter doesn't count, and the field is tried instead.
        MemberInfo? member = property is { CanRead: true, SetMethod.IsPublic: true }
            ? property
            : TemplateField.Of(type).FirstOrDefault(field => field.Name == name)?.Info;
        if (member == null) return null;
        var valueType = property == member ? property.PropertyType : ((FieldInfo)member).FieldType;

        var owner = Expression.Parameter(typeof(object));
        var value = Expression.MakeMemberAccess(Expression.Convert(owner, member.DeclaringType!), member);
        // A type with a Pack method of its own is animated as numbers; any other is treated as an
        // asset.
        if (FindMethod(nameof(Pack), valueType) is { } pack)
        {
            // The setter is found by the type's name: Single leads to ToSingle, Vector2 to
            // ToVector2. A new numeric type therefore needs both a Pack overload and a To method
            // with the matching name, otherwise building the expression throws.
            var packed = Expression.Parameter(typeof(Vector4));
            return new PropertyAccess
            {
                Get = Expression.Lambda<Func<object, Vector4>>(Expression.Call(pack, value), owner).Compile(),
                Set = Expression.Lambda<Action<object, Vector4>>(
                    Expression.Assign(value, Expression.Call(typeof(PropertyAccess), "To" + valueType.Name, null, packed)), owner, packed).Compile(),
            };
        }
        var asset = Expression.Parameter(typeof(object));
        // Get and Set do nothing here but must exist, because ElementRig reads the number of a
        // part at rest without asking whether it is an asset.
        return new PropertyAccess
        {
            Get = static _ => default, Set = static (_, _) => { }, AssetType = valueType,
            GetAsset = Expression.Lambda<Func<object, object?>>(Expression.Convert(value, typeof(object)), owner).Compile(),
            SetAsset = Expression.Lambda<Action<object, object?>>(Expression.Assign(value, Expression.Convert(asset, valueType)), owner, asset).Compile(),
        };
    }

    /// <summary>
    /// The default binder also accepts widening, so a short would find Pack(int) and then lack a
    /// ToInt16. Comparing the parameter type allows only exact matches.
    /// </summary>
    static MethodInfo? FindMethod(string name, Type argument) =>
        typeof(PropertyAccess).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic, Type.DefaultBinder, [argument], null) is { } method
        && method.GetParameters()[0].ParameterType == argument ? method : null;

    /// <summary>
    /// A single number fills all four components, but only X is read back.
    /// </summary>
    static Vector4 Pack(float value) => new(value);
    static Vector4 Pack(int value) => new(value);
    static Vector4 Pack(bool value) => new(value ? 1 : 0);
    static Vector4 Pack(Vector2 value) => new(value, 0, 0);
    static Vector4 Pack(Color value) => new(value.R, value.G, value.B, value.A);

    // The methods are found by the names of these types.
    static float ToSingle(Vector4 value) => value.X;
    /// <summary>
    /// Rounds instead of cutting off, so 2.9 becomes 3. Halves go to the even neighbour: 2.5
    /// becomes 2.
    /// </summary>
    static int ToInt32(Vector4 value) => (int)MathF.Round(value.X);
    static bool ToBoolean(Vector4 value) => ToBool(value);
    static Vector2 ToVector2(Vector4 value) => new(value.X, value.Y);
    static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    /// <summary>
    /// Between 0 for false and 1 for true, a blended value switches halfway: 0.49 is false, 0.5 is
    /// true.
    /// </summary>
    static bool ToBool(Vector4 value) => value.X >= 0.5f;
}
