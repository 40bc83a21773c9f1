/*
 * Holds a user interface setting, serialized under key 0.
 */
using MessagePack;
using model.config;

namespace spares.records;

[MessagePackObject]
public sealed class UIConfigModel : BaseModel
{
    [Key(0)] public float HoldButtonSeconds;
}
