namespace events.moneybox;

/// <param name="Value">The coins that the level has paid.</param>
/// <param name="OnComplete">What follows, and hides the window.</param>
public sealed record MoneyboxMagicTimeParams(int Value, Action? OnComplete);
