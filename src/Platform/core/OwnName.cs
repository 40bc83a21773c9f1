using model.user;

namespace core;

/// <summary>The name by which the game addresses the player: their own, or a nickname in their language.</summary>
public static class OwnName
{
    public static string Of(UserProfile profile) =>
        profile.userName is { } own and not UserProfile.DEFAULT_USER_NAME ? own : LocalizationManager.GetTranslation("player_unnamed");
}
