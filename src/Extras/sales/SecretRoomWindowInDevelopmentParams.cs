using model.config;

namespace sales;

/// <param name="WindowParameters">Those of the previous window.</param>
/// <param name="Window">The previous window.</param>
public sealed record SecretRoomWindowInDevelopmentParams(SecretRoomWindowParameters WindowParameters, Window Window);
