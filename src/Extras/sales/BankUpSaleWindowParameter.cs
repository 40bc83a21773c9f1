using model.config;

namespace sales;

/// <param name="BankGoods">With the additional coins.</param>
/// <param name="UsualCoins">Coins that the pack normally contains.</param>
/// <param name="Multiplier">The factor between the two.</param>
public sealed record BankUpSaleWindowParameter(BankGoods BankGoods, int UsualCoins, int Multiplier);
