/*
 * Reads the compiled assemblies to find types that use a room above their own, where a room is the
 * first part of a namespace. FindUpward collects the types that each type mentions in its
 * signatures and method bodies, reduces both sides to their outermost types, and compares the
 * positions of their rooms in Order. A lower room may not use a higher one. A new room has to be
 * added to Order, or Height throws as soon as a use between it and another room is compared.
 */
using System.Reflection;
using System.Reflection.Emit;
using events;
using level;

namespace tests.start;

/// <summary>Dependencies between the parts of the game.</summary>
public sealed class RoomOrderTests
{
    /// <summary>From the lowest level up. Parts in the same line may use each other.</summary>
    static readonly string[] Order =
    [
        "rewards", "shop", "match3 level hud tutorial scenario", "profile", "leaderboards", "world levelcap",
        "collectibles", "clans", "account", "settings", "support", "daily", "events", "minigames", "battlepass", "sales",
        "cheats", "start",
    ];

    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Keyed by the numeric value, so that GetUsedInside can tell from the code bytes how long an
    /// operand is.
    /// </summary>
    static readonly Dictionary<short, OpCode> OpCodes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    [Fact]
    public void No_room_uses_one_above_it()
    {
        var (upward, _) = FindUpward(typeof(StartLevelController).Assembly, typeof(LocalEventsController).Assembly, typeof(GameController).Assembly);
        Assert.True(upward.Count == 0, string.Join('\n', upward));
    }

    /// <returns>The uses that point upwards, and the total number, which counts each type once for each type that uses it.</returns>
    public static (List<string> Upward, int All) FindUpward(params Assembly[] assemblies)
    {
        var uses = assemblies.SelectMany(static assembly => assembly.GetTypes())
            .SelectMany(static type => GetUsed(type).SelectMany(Unfold).Select(used => (User: Outermost(type), Used: Outermost(used))))
            .Where(use => assemblies.Contains(use.Used.Assembly) && Room(use.User) is { } user && Room(use.Used) is { } used && user != used)
            .Distinct().ToList();
        return ([.. uses.Where(static use => Height(use.User) < Height(use.Used)).Select(static use => $"{use.User} uses {use.Used}").Order()], uses.Count);
    }

    static string? Room(Type type) => type.Namespace?.Split('.')[0];

    static int Height(Type type) => Array.FindIndex(Order, line => line.Split(' ').Contains(Room(type))) is var height and >= 0
        ? height
        : throw new InvalidDataException($"The order does not contain '{Room(type)}' stands");

    /// <summary>
    /// A nested type counts as the class around it, and List&lt;A&gt; and List&lt;B&gt; both as
    /// List&lt;&gt;, so that Distinct can merge them.
    /// </summary>
    static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type.IsGenericType ? type.GetGenericTypeDefinition() : type;

    /// <summary>A list of icons uses both the list and the icon.</summary>
    static IEnumerable<Type> Unfold(Type type) =>
        type.HasElementType ? Unfold(type.GetElementType()!) : type.IsGenericParameter ? [] : [type, .. type.GetGenericArguments().SelectMany(Unfold)];

    static IEnumerable<Type> GetUsed(Type type)
    {
        if (type.BaseType is { } parent) yield return parent;
        // Interfaces that the base type already has are left to the base type.
        foreach (var contract in type.GetInterfaces().Except(type.BaseType?.GetInterfaces() ?? [])) yield return contract;
        foreach (var field in type.GetFields(Own)) yield return field.FieldType;
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            if (method is MethodInfo { ReturnType: var answer }) yield return answer;
            foreach (var parameter in method.GetParameters()) yield return parameter.ParameterType;
            foreach (var used in GetUsedInside(method)) yield return used;
        }
    }

    static IEnumerable<Type> GetUsedInside(MethodBase method)
    {
        // Abstract methods, for example, have no body.
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        // Tokens that mention type parameters can be resolved only with these arguments. The check
        // is needed because GetGenericArguments throws for constructors.
        Type[] ofType = method.DeclaringType!.GetGenericArguments(), ofMethod = method.IsGenericMethod ? method.GetGenericArguments() : [];
        for (int at = 0; at < code.Length;)
        {
            short value = code[at++];
            // 0xFE announces an opcode of two bytes. The cast makes the value negative, just as
            // OpCode.Value stores it.
            if (value == 0xFE) value = (short)(0xFE00 | code[at++]);
            var operand = OpCodes[value].OperandType;
            if (operand is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
            {
                var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), ofType, ofMethod)!;
                // A method or field counts as a use of the type that declares it.
                if ((member as Type ?? member.DeclaringType) is { } used) yield return used;
                if (member is MethodInfo { IsGenericMethod: true } generic)
                    foreach (var argument in generic.GetGenericArguments()) yield return argument;
            }
            // Skips the operand; a wrong length would make the loop read operands as opcodes from
            // there on. A switch holds a count and then that many targets of 4 bytes, so 3 targets
            // take 4 + 12 = 16.
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
