using engine.content;
using model.config;

namespace views.resources;

/// <summary>A group of content: whether it is in memory, and who wants it there.</summary>
public sealed class LocalResource(ResourceGroup group)
{
    public ResourceGroup ResourceGroup => group;

    /// <summary>The running or last load.</summary>
    internal IContentLoad? Load { get; set; }

    internal HashSet<string> Holders { get; } = [];

    /// <summary>Unscaled time at which the last holder was found gone.</summary>
    internal double? FreeSince { get; set; }

    /// <summary>The downloaded copy goes too when the group leaves memory.</summary>
    internal bool ClearsCache { get; set; }

    public bool IsLoaded => Load is { IsDone: true, Failure: null };

    /// <summary>Why it is not there; names the file.</summary>
    public string? Failure => Load?.Failure?.Message;

    internal bool NeedsLoad => Load == null || Load.Failure != null;
}
