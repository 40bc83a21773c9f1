/*
 * Reads and changes numeric board settings by name through reflection, so a new public property
 * becomes tunable without an entry here. Numbers gathers the properties of four objects and the
 * static ones of GameFieldConfig, and Set searches or logs that list. It is rebuilt on each use,
 * so the logged values are current.
 */
using System.Globalization;
using System.Reflection;
using core;
using engine;
using match3.model;

namespace cheats;

/// <summary>The parameters of boards: how pieces fall, how specials and rockets hit, how the screen shakes. Open boards use changes at once.</summary>
sealed class BoardTuning : BaseController
{
    static Match3Levels Board => SystemModel.Match3Levels;

    /// <summary>
    /// Static properties have no owner, hence null. If two names are equal, the earlier one wins in
    /// Set.
    /// </summary>
    static IEnumerable<(string Name, PropertyInfo Number, object? Owner)> Numbers =>
    [
        .. Find("fall.", Board.Fall), .. Find("attack.", Board.Attack), .. Find("rocket.", Board.Propeller), .. Find("", Board),
        .. typeof(GameFieldConfig).GetProperties().Where(IsNumber).Select(static number => (number.Name, number, (object?)null)),
    ];

    /// <summary>Sets a value by its name. Without words, logs all values.</summary>
    public static void Set(string[] words)
    {
        if (words is not [var name, var value])
        {
            Log.Info(
                string.Join('\n', Numbers.Select(static one => string.Create(CultureInfo.InvariantCulture, $"{one.Name} = {one.Number.GetValue(one.Owner)}"))));
            return;
        }
        var (found, number, owner) = Numbers.FirstOrDefault(one => one.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (found == null) throw new FormatException($"There is no {name}");
        // Converts to the property's own type: "12" becomes 12 for a float, while "1.5" for an int
        // throws.
        number.SetValue(owner, Convert.ChangeType(value, number.PropertyType, CultureInfo.InvariantCulture));
    }

    static IEnumerable<(string, PropertyInfo, object?)> Find(string group, object owner) =>
        owner.GetType().GetProperties().Where(IsNumber).Select(number => ($"{group}{number.Name}", number, (object?)owner));

    static bool IsNumber(PropertyInfo property) =>
        property.SetMethod is { IsPublic: true } && property.PropertyType.IsPrimitive && property.PropertyType != typeof(bool);
}
