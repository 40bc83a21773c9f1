using model.config;

namespace sales;

/// <param name="BankGoods">As they are offered now.</param>
/// <param name="UsualCoins">What is in them otherwise.</param>
/// <param name="Multiplier">How many times more coins there are.</param>
public sealed record BankUpSaleWindowParameter(BankGoods BankGoods, int UsualCoins, int Multiplier);
