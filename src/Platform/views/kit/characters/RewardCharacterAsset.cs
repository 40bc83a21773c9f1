using model.config;

namespace views.kit.characters;

/// <summary>The character who hands over a reward, if it matters.</summary>
public enum RewardCharacterType { NotDefined, Vuz }

/// <param name="PrefabName">The character's view.</param>
/// <param name="ResourseGroup">The content group of the view.</param>
public sealed record RewardCharacterAsset(
    string PrefabName, ResourceGroup ResourseGroup, RewardCharacterType RewardCharacterType = RewardCharacterType.NotDefined);
