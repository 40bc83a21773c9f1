namespace engine.templates;

/// <summary>A written file and where it lies, for messages.</summary>
public sealed record TemplateFile(string Path, string Text);

/// <summary>Where views and styles are kept.</summary>
public interface ITemplateSource
{
    /// <summary>Names of all views.</summary>
    IEnumerable<string> Names { get; }

    IEnumerable<TemplateFile> Styles { get; }

    /// <summary>Null for a name without a view.</summary>
    TemplateFile? Find(string name);

    /// <summary>Names of all scripts of that kind.</summary>
    IEnumerable<string> GetScripts(ScriptKind kind) => [];

    /// <summary>Null for a name without a script.</summary>
    TemplateFile? FindScript(ScriptKind kind, string name) => null;

    /// <summary>What is wrong about the files as such.</summary>
    IReadOnlyList<TemplateMistake> Mistakes => [];

    /// <summary>Whether something was written anew since the last call.</summary>
    bool HasChanged() => false;
}
