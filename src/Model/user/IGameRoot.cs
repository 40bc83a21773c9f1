using model.config;
using model.content;

namespace model.user;

/// <summary>The running game, as far as the player's records reach for it.</summary>
public interface IGameRoot
{
    SystemModel SystemModel { get; }
    UserData User { get; }

    /// <summary>What takes rewards beside the player's own records.</summary>
    IRewardFeatures Rewards { get; }

    /// <summary>The game runs without the world: it only plays levels, and leaves the player's progress alone.</summary>
    bool IsMetaOff { get; }

    /// <summary>The player's segment, which chooses a variant of what is configured.</summary>
    int GetSegmentIndex(SegmentationEntityType type);

    void SetMusicState(bool isOn);
    void SetSfxState(bool isOn);
    void DeletePreference(string key);
}
