namespace spares.windows;

/// <summary>Suggests a bookmark to players who use a browser.</summary>
public sealed class AddToBookmarksWindowController : NoticeWindowController
{
    protected override string Category => "add_to_bookmarks";
    protected override string OkAction => "continue";
}
