using model.config;

namespace views.kit.characters;

/// <summary>The character who hands over a reward, when it matters which.</summary>
public enum RewardCharacterType { NotDefined, Vuz }

/// <param name="PrefabName">The view that shows the character.</param>
/// <param name="ResourseGroup">Where the view lies.</param>
public sealed record RewardCharacterAsset(
    string PrefabName, ResourceGroup ResourseGroup, RewardCharacterType RewardCharacterType = RewardCharacterType.NotDefined);
