/*
 * Searches the assemblies of the game by reflection for static fields that can be reassigned, and
 * fails with their names. Readonly fields, constants and fields kept per thread are let through,
 * so a static whose value changes has to live in a readonly PerGame.
 */
using System.Reflection;
using core;
using events;
using level.kinds;
using model.config;
using spares.windows;

namespace tests.start;

/// <summary>Many games can run in one process, so changes in one must not affect others.</summary>
public sealed class SharedStateTests
{
    /// <summary>
    /// One type stands for its whole assembly; an assembly without an entry is not searched.
    /// </summary>
    static readonly Type[] OneOfEachAssembly =
    [
        typeof(SystemModel), typeof(GameFieldLogicCore), typeof(BaseController), typeof(LevelKind), typeof(LocalEventsController), typeof(GameController),
        typeof(LevelGoalWindowController),
    ];

    [Fact]
    public void A_static_that_changes_is_a_PerGame()
    {
        var shared = OneOfEachAssembly.SelectMany(static type => type.Assembly.GetTypes())
            .Where(static type => !type.Name.StartsWith('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(static field => !field.IsInitOnly && !field.IsLiteral && !field.IsDefined(typeof(ThreadStaticAttribute)))
            .Select(static field => $"{field.DeclaringType}.{field.Name}");
        Assert.Empty(shared);
    }
}
