using MessagePack;
using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>An active quest of the town.</summary>
[MessagePackObject]
public sealed class QuestDataItem : BaseModel, IActiveQuest
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public bool wasNotificationShown;

    /// <summary>The quest's configuration. <see cref="QuestData.Update"/> removes quests without one.</summary>
    [IgnoreMember, JsonIgnore] public CoreQuestItemModel proto => systemModel.Quests.QuestModel.GetQuestById(Id)!;
}
