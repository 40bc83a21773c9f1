using model.config;

namespace sales;

/// <param name="WindowParameters">Of the room that the player asked for.</param>
/// <param name="Window">The window that opened it.</param>
public sealed record SecretRoomWindowInDevelopmentParams(SecretRoomWindowParameters WindowParameters, Window Window);
