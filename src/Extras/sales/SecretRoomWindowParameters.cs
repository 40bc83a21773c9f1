using model.config;

namespace sales;

/// <param name="OnBuyClick">Told that the player would have the room.</param>
/// <param name="Goods">The pack whose price is shown.</param>
public sealed record SecretRoomWindowParameters(Action? OnBuyClick, BankGoods Goods);
