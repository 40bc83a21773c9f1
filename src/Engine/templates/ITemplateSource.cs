namespace engine.templates;

/// <summary>The text of a file with its path for messages.</summary>
public sealed record TemplateFile(string Path, string Text);

/// <summary>Provides views and styles.</summary>
public interface ITemplateSource
{
    /// <summary>Names of all views.</summary>
    IEnumerable<string> Names { get; }

    IEnumerable<TemplateFile> Styles { get; }

    /// <summary>Returns null for an unknown name.</summary>
    TemplateFile? Find(string name);

    /// <summary>Names of all scripts of that kind.</summary>
    IEnumerable<string> GetScripts(ScriptKind kind) => [];

    /// <summary>Returns null for an unknown name.</summary>
    TemplateFile? FindScript(ScriptKind kind, string name) => null;

    /// <summary>Mistakes that concern whole files.</summary>
    IReadOnlyList<TemplateMistake> Mistakes => [];

    /// <summary>Whether a file has changed since the last call.</summary>
    bool HasChanged() => false;
}
