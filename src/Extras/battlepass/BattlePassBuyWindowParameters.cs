namespace battlepass;

/// <param name="OnStartBuy">Called when the payment begins, which requires a connection.</param>
/// <param name="OnlyOneGoods">Whether to offer only the track without medals.</param>
/// <param name="DontShowProgressWindow">Whether the track does not open afterwards.</param>
public sealed record BattlePassBuyWindowParameters(Action? OnStartBuy = null, bool OnlyOneGoods = false, bool DontShowProgressWindow = false);
