using model.content;

namespace collectibles;

/// <summary>A page of the album, which is kept while other windows are shown in its place.</summary>
public sealed class CollectiblesGroupWindowParams(CollectibleGroupModel groupModel)
{
    public CollectibleGroupModel GroupModel { get; } = groupModel;

    /// <summary>The page says by itself how many cards it still lacks.</summary>
    public bool NeedAutoshowTooltip { get; set; }
}
