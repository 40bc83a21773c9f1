namespace battlepass;

/// <param name="OnStartBuy">Called when the payment begins; without a connection none does.</param>
/// <param name="OnlyOneGoods">The premium track is offered without medals.</param>
/// <param name="DontShowProgressWindow">The track does not follow.</param>
public sealed record BattlePassBuyWindowParameters(Action? OnStartBuy = null, bool OnlyOneGoods = false, bool DontShowProgressWindow = false);
