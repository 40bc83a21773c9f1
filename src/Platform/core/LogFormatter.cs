/*
 * Turns a log into lines of selected fields and appends them to another file. Process first reads
 * the options into fields to show and values to require, then takes entries from Read, drops those
 * that fail Fits, and joins the rest as "Name: value " pairs. The log describes its own layout:
 * template lines in it are compiled to regular expressions whose groups carry the names in Fields.
 * That table ties signs, names and options together, so a new field needs an entry there.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace core;

/// <summary>Filters a log. Options select the fields to write; an option with a value keeps only lines that contain it in that field.</summary>
public static partial class LogFormatter
{
    public const string Help = """
        --log OPTIONS LOG RESULT   filters a log and appends the result to the file RESULT:
          -p LEVEL  -m WORDS  -t THREAD  -d TIME  -l LOGGER  -r MILLISECONDS   writes these fields; a value after one keeps only lines with it
          -nt                                                                  writes all fields
        """;

    /// <summary>The template's sign, the name in the result, and the option, in the order of the output.</summary>
    static readonly (string Sign, string Name, string Option)[] Fields =
        [("%d", "Date", "-d"), ("%r", "PlayTime", "-r"), ("%t", "Thread", "-t"), ("%p", "LogLevel", "-p"), ("%l", "Logger", "-l"), ("%m", "Message", "-m")];

    /// <param name="arguments">Options, the log, and the file for the result.</param>
    public static void Process(string[] arguments)
    {
        if (arguments is not [.. var options, var log, var result]) throw new FormatException(Help);
        var (shown, wanted) = ReadOptions(options);
        // ToList reads the whole log before anything is written, so a failure on the way leaves
        // the result file untouched.
        var lines = Read(File.ReadLines(log)).Where(row => wanted.All(filter => Fits(row, filter.Option, filter.Value)))
            .Select(row => string.Concat(shown.Select(field => $"{field.Name}: {row.GetValueOrDefault(field.Sign)} "))).ToList();
        if (lines.Count > 0) File.AppendAllLines(result, lines);
    }

    static (List<(string Sign, string Name, string Option)> Shown, List<(string Option, string Value)> Wanted) ReadOptions(string[] options)
    {
        bool showsAll = options.Contains("-nt");
        // With -nt the fields keep the table's order; otherwise they follow the options as typed.
        List<(string, string, string)> shown = showsAll ? [.. Fields] : [];
        List<(string, string)> wanted = [];
        for (int i = 0; i < options.Length; i++)
        {
            string option = options[i];
            if (option == "-nt") continue;
            var field = Array.Find(Fields, field => field.Option == option);
            if (field.Option == null) throw new FormatException($"{option} is not an option\n{Help}");
            if (!showsAll) shown.Add(field);
            // The next argument is a value unless it starts with a dash: "-p ERROR -m" shows
            // LogLevel and Message and requires the level ERROR.
            if (i + 1 < options.Length && !options[i + 1].StartsWith('-')) wanted.Add((option, options[++i]));
        }
        return (shown, wanted);
    }

    /// <summary>
    /// Returns the fields of each entry by sign. A template precedes the entries that use it; lines that do not match it belong to the previous
    /// entry.
    /// </summary>
    static IEnumerable<Dictionary<string, string>> Read(IEnumerable<string> lines)
    {
        Regex? template = null;
        Dictionary<string, string>? row = null;
        foreach (string line in lines)
        {
            if (line.StartsWith(CustomDebug.TemplateSign)) template = Compile(line[1..]);
            else if (template?.Match(line) is { Success: true } match)
            {
                // An entry is handed on only when the next one starts, or after the loop, because
                // further lines may still extend its message. A filter on -m therefore searches
                // those lines too.
                if (row != null) yield return row;
                row = Fields.Where(field => match.Groups[field.Name].Success).ToDictionary(static field => field.Sign, field => match.Groups[field.Name].Value);
            }
            else if (row?.ContainsKey("%m") == true) row["%m"] += $"\n{line}";
        }
        if (row != null) yield return row;
    }

    static Regex Compile(string template)
    {
        // Escaping leaves percent signs alone, so the signs can still be found afterwards. "%p %m"
        // splits "WARN low memory" into LogLevel "WARN" and Message "low memory"; unknown signs
        // stay literal text.
        string pattern = Sign().Replace(Regex.Escape(template), static sign => Array.Find(Fields, field => field.Sign == sign.Value) switch
        {
            (null, _, _) => Regex.Escape(sign.Value),
            ("%d", var name, _) => $@"(?<{name}>\d+/\d+/\d+ \d+:\d+:\d+)",
            ("%m", var name, _) => $"(?<{name}>.*)",
            var (_, name, _) => $@"(?<{name}>\S*)",
        });
        return new Regex($"^{pattern}$", RegexOptions.Singleline);
    }

    static bool Fits(Dictionary<string, string> row, string option, string value)
    {
        string found = row.GetValueOrDefault(Array.Find(Fields, field => field.Option == option).Sign) ?? "";
        // Messages need only contain the value; other fields must equal it. Dates are compared as
        // parsed times, so leading zeros do not matter, and an entry without a date is rejected
        // before parsing.
        return option switch
        {
            "-m" => found.Contains(value, StringComparison.Ordinal),
            "-d" => found != "" && DateTime.Parse(found, CultureInfo.InvariantCulture) == DateTime.Parse(value, CultureInfo.InvariantCulture),
            _ => found == value,
        };
    }

    [GeneratedRegex("%[a-z]")]
    private static partial Regex Sign();
}
