/*
 * Holds the interface setting HoldButtonSeconds, stored under key 0.
 */
using MessagePack;
using model.config;

namespace model.content;

[MessagePackObject]
public sealed class UIConfigModel : BaseModel
{
    [Key(0)] public float HoldButtonSeconds;
}
