using model.config;
using model.content;

namespace model.user;

/// <summary>The running game, as far as the player's records need it.</summary>
public interface IGameRoot
{
    SystemModel SystemModel { get; }
    UserData User { get; }

    /// <summary>The features that handle certain rewards.</summary>
    IRewardFeatures Rewards { get; }

    /// <summary>Whether the game runs without the town: it only plays levels and does not change the player's progress.</summary>
    bool IsMetaOff { get; }

    /// <summary>Returns the player's segment, which selects a variant of the configuration.</summary>
    int GetSegmentIndex(SegmentationEntityType type);

    void SetMusicState(bool isOn);
    void SetSfxState(bool isOn);
    void DeletePreference(string key);
}
