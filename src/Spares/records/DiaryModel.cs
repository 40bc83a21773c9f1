using MessagePack;

namespace spares.records;

/// <summary>The diary itself has no data; its entries are separate records.</summary>
[MessagePackObject]
public sealed class DiaryModel;
