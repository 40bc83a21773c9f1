namespace events.moneybox;

/// <param name="Value">Coins that the level gave.</param>
/// <param name="OnComplete">Continues, and hides the window.</param>
public sealed record MoneyboxMagicTimeParams(int Value, Action? OnComplete);
