using MessagePack;

namespace model.content.diary;

/// <summary>The diary itself says nothing: its entries stand on their own.</summary>
[MessagePackObject]
public sealed class DiaryModel;
