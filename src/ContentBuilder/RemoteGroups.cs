/*
 * Reads name patterns once in the constructor, keeps those that match at least one ResourceGroup
 * name, and then tests group names against them.
 */
using System.IO.Enumeration;
using model.config;

namespace builder;

/// <summary>The groups that players download later: one name or pattern per line.</summary>
sealed class RemoteGroups
{
    readonly List<string> _patterns = [];

    public RemoteGroups(string file, Report report)
    {
        if (!File.Exists(file)) return;
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            // Text from the first # on is a remark: "Music* # large" gives "Music*", and a line
            // with only a remark becomes empty and is skipped.
            string pattern = lines[i].Split('#')[0].Trim();
            if (pattern == "") continue;
            if (Enum.GetNames<ResourceGroup>().Any(group => FileSystemName.MatchesSimpleExpression(pattern, group, ignoreCase: false))) _patterns.Add(pattern);
            else report.Add(file, i + 1, $"'{pattern}' matches no content group; see ResourceGroup for their names, * matches any letters");
        }
    }

    public bool Matches(string group) => _patterns.Exists(pattern => FileSystemName.MatchesSimpleExpression(pattern, group, ignoreCase: false));
}
