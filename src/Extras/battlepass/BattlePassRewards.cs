namespace battlepass;

/// <summary>What a part of the premium track pays, as players read it.</summary>
public readonly record struct BattlePassRewards(string EndlessLives, string Coins, string FieldBoosters, string StartBoosters);
