using MessagePack;

namespace model.content.diary;

/// <summary>The diary itself has no data; its entries are separate records.</summary>
[MessagePackObject]
public sealed class DiaryModel;
