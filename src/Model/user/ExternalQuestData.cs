using MessagePack;
using model.config;

namespace model.user;

/// <summary>The progress in a line of quests that belongs to an event.</summary>
public sealed class ExternalQuestData : BaseQuestData<ExternalQuestDataItem>
{
    protected override ExternalQuestDataItem CreateActive(string id) => new() { Id = id };
}

[MessagePackObject]
public sealed class ExternalQuestDataItem : BaseModel, IActiveQuest
{
    [Key("Id")] public string Id { get; set; } = "";
}
