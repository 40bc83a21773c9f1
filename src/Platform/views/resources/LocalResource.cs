using engine.content;
using model.config;

namespace views.resources;

/// <summary>The state of a content group, and its holders.</summary>
public sealed class LocalResource(ResourceGroup group)
{
    public ResourceGroup ResourceGroup => group;

    /// <summary>The running or last load.</summary>
    internal IContentLoad? Load { get; set; }

    internal HashSet<string> Holders { get; } = [];

    /// <summary>Unscaled time since which it has had no holder.</summary>
    internal double? FreeSince { get; set; }

    /// <summary>Whether the downloaded copy is deleted when the group is unloaded.</summary>
    internal bool ClearsCache { get; set; }

    public bool IsLoaded => Load is { IsDone: true, Failure: null };

    /// <summary>The reason if loading failed, including the file's name.</summary>
    public string? Failure => Load?.Failure?.Message;

    internal bool NeedsLoad => Load == null || Load.Failure != null;
}
