/*
 * Fills the row for completing several quests together, priced at the sum of their stars.
 */
using model.content;

namespace world.organizer;

/// <summary>Completes all remaining tasks of the territory at once.</summary>
public sealed class CompleteAllQuestsOrganizerPresenter : BaseQuestsWithAnim<List<CoreQuestItemModel>>
{
    public const string RowId = "complete_all";

    public override void Init(List<CoreQuestItemModel> quests, Action<List<CoreQuestItemModel>> onClick)
    {
        base.Init(quests, onClick);
        // A fixed id, as the row stands for a list and not for one quest.
        Id = RowId;
        ShowPrice(QuestsOrganizerController.GetQuestsSum(quests));
    }
}
