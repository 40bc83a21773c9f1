using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>An active quest of the world.</summary>
[MessagePackObject]
public sealed class QuestDataItem : BaseModel, IActiveQuest
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public bool wasNotificationShown;

    /// <summary>The quest as configured. <see cref="QuestData.Update"/> lets go of quests that have none.</summary>
    [IgnoreMember, JsonIgnore] public CoreQuestItemModel proto => systemModel.Quests.QuestModel.GetQuestById(Id)!;
}
