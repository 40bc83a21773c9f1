namespace start;

/// <summary>The game could not start with its update, which is put aside by now.</summary>
sealed class BadUpdateException : Exception;
