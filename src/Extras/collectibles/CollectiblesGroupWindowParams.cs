using model.content;

namespace collectibles;

/// <summary>A page of the album, which is kept while other windows replace it.</summary>
public sealed class CollectiblesGroupWindowParams(CollectibleGroupModel groupModel)
{
    public CollectibleGroupModel GroupModel { get; } = groupModel;

    /// <summary>Whether the page automatically shows how many cards are missing.</summary>
    public bool NeedAutoshowTooltip { get; set; }
}
