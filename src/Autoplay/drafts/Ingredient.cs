using match3.model;

namespace autoplay.drafts;

/// <summary>How drafts place a mechanic on a board.</summary>
/// <param name="Words">
/// The words for its cells, in turn; the name of a layer for anything above or below pieces. A two-by-two obstacle has one word, or four for its colours.
/// </param>
/// <param name="Goal">The goal; null if it is only an obstacle.</param>
/// <param name="Most">Maximum number of cells; two-by-two obstacles count once.</param>
sealed record Ingredient(string Words, string? Goal, int Most, string? Line = null, int Size = 1, bool IsLayer = false, bool NeedsExits = false)
{
    public static readonly IReadOnlyDictionary<string, Ingredient> All = new Dictionary<string, Ingredient>
    {
        ["AMBER"] = new("amber", null, 16, IsLayer: true),
        ["BALL"] = new("ball", "BALL all", 10),
        ["BELL"] = new("bell", "BELL all", 6),
        ["BOX"] = new("BOX2", "BOX all", 16),
        ["CAMERA"] = new("CAMERA", "CAMERA 24", 6),
        ["CARPET"] = new("carpet", "CARPET all", 8, IsLayer: true),
        ["CHAIN"] = new("chain", null, 16, IsLayer: true),
        ["CHEST"] = new("CHEST", "CHEST all", 10, "drops key every 14 most 3"),
        ["CLOUD"] = new("cloud", "CLOUD all", 24, IsLayer: true),
        ["COCKTAIL"] = new("cocktail:r cocktail:g cocktail:y cocktail:v", "COCKTAIL all", 10),
        ["COCONUT"] = new("coconut2", "COCONUT all", 10),
        ["COLOR_BOX"] = new("BOX1:r BOX1:g BOX1:y BOX1:v", "COLOR_BOX all", 14),
        ["CRAB_IN_SUB"] = new("crab_in_sub2/crab crab_in_sub2", "CRAB_IN_SUB all", 10),
        ["DONUT"] = new("donut4", "DONUT all", 7),
        ["FISH"] = new("fish", "FISH 6", 3, "drops fish every 10 most 3", NeedsExits: true),
        ["FLOATER"] = new("WATER2/floater WATER2 WATER1", "FLOATER all", 14),
        ["FLOWER_BED"] = new("FLOWER_BED3 FLOWER_BED2", "FLOWER_BED all", 14),
        ["FRIDGE"] = new("FRIDGE", "FRIDGE all", 4, Size: 2),
        ["GEODE"] = new("geode2", "GEODE all", 5),
        ["HARD_TILE"] = new("hard", "HARD_TILE all", 10, IsLayer: true),
        ["HIDDEN_FIELD"] = new("hidden", "HIDDEN_FIELD all", 18, IsLayer: true),
        ["ICE"] = new("ice", null, 18, IsLayer: true),
        ["ICE_CREAM"] = new("ice_cream3", "ICE_CREAM all", 8),
        ["MONKEY"] = new("MONKEY", "MONKEY 20", 5),
        ["OYSTER"] = new("oyster1 oyster2", "OYSTER all", 10),
        ["PENDANT"] = new("pendant", "PENDANT 5", 3, "drops pendant every 12 most 3", NeedsExits: true),
        ["PINATA"] = new("pinata3", "PINATA all", 6, "pinatas **--||^^"),
        ["RUBY"] = new("ruby1", "RUBY all", 5),
        ["SAFE"] = new("SAFE", null, 2, Size: 2),
        ["STATUE"] = new("STATUE2", "STATUE all", 12),
        ["TILE"] = new("glass", "TILE all", 26, IsLayer: true),
        ["WATER"] = new("WATER2 WATER1", null, 16),
    };

    /// <summary>Other mechanics are placed as their definitions say. Returns null for those that need more than cells.</summary>
    public static Ingredient? Find(string name)
    {
        if (All.TryGetValue(name, out var known)) return known;
        if (Enum.TryParse<GameFieldChipData.TYPE>(name, out var piece)) return new($"{name.ToLowerInvariant()}{PieceKinds.Of(piece).Grades}", $"{name} all", 8);
        if (!Enum.TryParse<GameFieldCellData.TYPE>(name, out var obstacle)) return null;
        var kind = ObstacleKinds.Of(obstacle);
        var graded = kind.StartGrade == null ? $"{name}{kind.Pictures.Length}" : name;
        return kind switch
        {
            { IsLarge: false } => new(graded, $"{name} all", 12),
            { HitsLeft: HitCount.Grade } => new(graded, $"{name} all", 2, Size: 2),
            { HitsLeft: HitCount.Colors or HitCount.BothColors } => new($"{name}:r {name}:g {name}:y {name}:v", $"{name} all", 2, Size: 2),
            _ => null,
        };
    }
}
