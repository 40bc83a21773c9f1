using model.content;

namespace world.organizer;

/// <summary>What a completed quest changes in its territory.</summary>
/// <param name="AnimationObjects">The buildings that rise, in the looks that the player has chosen.</param>
public sealed record CompleteQuestParams(
    List<string> AnimationObjects, List<HideObjectParams> HideAnimationObjects, List<BuildingUpdateParams>? UpdateIndices)
{
    public CompleteQuestParams(CoreQuestItemModel quest) : this(quest.animationObjects, quest.hideAnimationObjects, quest.updateIndices) { }
}
