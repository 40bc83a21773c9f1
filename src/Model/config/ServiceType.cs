namespace model.config;

/// <summary>The sign-in service linked to a player's account.</summary>
public enum ServiceType : short
{
    None = -1,
    Facebook = 0,
    Google = 1,
}
