using model.content;

namespace world.organizer;

/// <summary>The changes that a completed quest makes to its territory.</summary>
/// <param name="AnimationObjects">The new buildings, in the looks that the player has chosen.</param>
public sealed record CompleteQuestParams(
    List<string> AnimationObjects, List<HideObjectParams> HideAnimationObjects, List<BuildingUpdateParams>? UpdateIndices)
{
    public CompleteQuestParams(CoreQuestItemModel quest) : this(quest.animationObjects, quest.hideAnimationObjects, quest.updateIndices) { }
}
