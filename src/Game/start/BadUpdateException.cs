namespace start;

/// <summary>The game could not start with its update, which has now been disabled.</summary>
sealed class BadUpdateException : Exception;
