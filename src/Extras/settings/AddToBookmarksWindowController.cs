namespace settings;

/// <summary>A player who plays in a browser finds the way back by a bookmark.</summary>
public sealed class AddToBookmarksWindowController : NoticeWindowController
{
    protected override string Category => "add_to_bookmarks";
    protected override string OkAction => "continue";
}
