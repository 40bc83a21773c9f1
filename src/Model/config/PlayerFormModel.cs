using MessagePack;
using model.content;

namespace model.config;

/// <summary>The form in which players answer questions about themselves.</summary>
[MessagePackObject]
public sealed class PlayerFormModel : BaseModel
{
    [Key(0)] public bool FormAutoshowActive;

    /// <summary>The completed level at which it opens automatically, once.</summary>
    [Key(1)] public int LevelToShowForm;

    [Key(3)] public RewardModel? RewardForCompleteAllFields;
    [Key(4)] public List<string> Ages = [];

    /// <summary>The completed level from which players are invited to choose a name and a picture; negative for never.</summary>
    [Key(5)] public int AutoshowProfileTutorials = -1;
}
