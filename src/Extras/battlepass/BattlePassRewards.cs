namespace battlepass;

/// <summary>Some rewards of the premium track, as displayed texts.</summary>
public readonly record struct BattlePassRewards(string EndlessLives, string Coins, string FieldBoosters, string StartBoosters);
