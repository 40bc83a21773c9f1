using model.config;

namespace sales;

/// <param name="OnBuyClick">Called when the player wants to buy the room.</param>
/// <param name="Goods">The pack whose price is shown.</param>
public sealed record SecretRoomWindowParameters(Action? OnBuyClick, BankGoods Goods);
