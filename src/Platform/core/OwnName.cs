using model.user;

namespace core;

/// <summary>What the game calls the player: his own name, or a nickname in his language until he has told it.</summary>
public static class OwnName
{
    public static string Of(UserProfile profile) =>
        profile.userName is { } own and not UserProfile.DEFAULT_USER_NAME ? own : LocalizationManager.GetTranslation("player_unnamed");
}
