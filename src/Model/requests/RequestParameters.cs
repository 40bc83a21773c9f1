/*
 * Converts requests to named values and received text back to requests by reflection, so a new
 * public field becomes a parameter without further code. Write walks the fields that Find lists
 * and leaves out nulls. Read walks the same list, checks presence and length, and lets its private
 * overload convert each text.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace model.requests;

/// <summary>Turns requests into parameters and back.</summary>
public static class RequestParameters
{
    /// <summary>
    /// Find calls itself for the base class, so each class up to Request gets its own entry here.
    /// </summary>
    static readonly ConcurrentDictionary<Type, Parameter[]> Known = new();

    /// <summary>Returns the request's parameters by name. The entries of a map become separate parameters.</summary>
    public static OrderedDictionary<string, object?> Write(Request request)
    {
        var values = new OrderedDictionary<string, object?>();
        foreach (var parameter in Find(request.GetType()))
        {
            switch (parameter.Field.GetValue(request))
            {
                case null: break;
                case bool isTrue: values.Add(parameter.Name, parameter.Rules.IsCapitalised ? $"{isTrue}" : isTrue ? "true" : "false"); break;
                // Sent as the number, because Read parses enums as numbers and refuses names.
                case Enum member: values.Add(parameter.Name, member.ToString("D")); break;
                case Dictionary<string, int> map:
                    // Add throws on a duplicate, so a key must not equal the name of a parameter
                    // already written.
                    foreach (var (name, value) in map) values.Add(name, value);
                    break;
                case var value: values.Add(parameter.Name, value); break;
            }
        }
        return values;
    }

    /// <summary>Reads a received request.</summary>
    /// <exception cref="FormatException">A parameter is missing, too long or not a number.</exception>
    public static T Read<T>(IReadOnlyDictionary<string, string> values) where T : Request
    {
        // Reflection bypasses the compiler's check of required fields, so the loop has to enforce
        // it.
        var request = Activator.CreateInstance<T>();
        foreach (var parameter in Find(typeof(T)))
        {
            string? text = values.GetValueOrDefault(parameter.Name);
            if (parameter.IsRequired && string.IsNullOrEmpty(text)) throw new FormatException($"There is not a valid {parameter.Name}");
            if (text?.Length > parameter.Rules.Longest) throw new FormatException($"{parameter.Name} is too long");
            // A field without a converted value keeps its initial one, such as "" or null.
            if (text != null && Read(text, parameter) is { } value) parameter.Field.SetValue(request, value);
        }
        return request;
    }

    /// <returns>Null for a map, which only the game fills, and for a number without digits.</returns>
    static object? Read(string text, Parameter parameter)
    {
        var type = Nullable.GetUnderlyingType(parameter.Field.FieldType) ?? parameter.Field.FieldType;
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return text.Equals("true", StringComparison.OrdinalIgnoreCase);
        // Strings and bools have returned by now, so empty text only means "no value" for numbers
        // and enums.
        if (type == typeof(Dictionary<string, int>) || text == "") return null;
        // Everything but a long must fit an int: 3000000000 would become -1294967296 in the cast,
        // differs, and is refused.
        if (!long.TryParse(text, CultureInfo.InvariantCulture, out long number) || type != typeof(long) && number != (int)number)
            throw new FormatException($"'{text}' is not a valid {parameter.Name}");
        return type.IsEnum ? Enum.ToObject(type, number) : Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
    }

    /// <summary>Finds the fields of a request, those that it shares with others first.</summary>
    static Parameter[] Find(Type type) => Known.GetOrAdd(type, static type =>
    [
        .. (type.BaseType == typeof(object) ? [] : Find(type.BaseType!)),
        .. type.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Select(static field =>
            new Parameter(field, field.GetCustomAttribute<ParameterAttribute>() ?? new ParameterAttribute(), field.IsDefined(typeof(RequiredMemberAttribute)))),
    ]);

    sealed record Parameter(FieldInfo Field, ParameterAttribute Rules, bool IsRequired)
    {
        public string Name => Rules.Name ?? Field.Name;
    }
}
