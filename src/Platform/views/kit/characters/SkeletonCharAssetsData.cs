/*
 * Shared, immutable descriptions that pair a reward character's prefab name with the resource
 * group holding it. Nothing is loaded here.
 */
using model.config;

namespace views.kit.characters;

/// <summary>The characters who hand over rewards.</summary>
public static class SkeletonCharAssetsData
{
    /// <summary>
    /// The type comes from the third argument, not from the name: VuzRulerRewardCharacterASSet
    /// omits it and is therefore NotDefined, while ClanCascadeRewardCharacter is Vuz. Code that
    /// compares types must not rely on names.
    /// </summary>
    public static readonly RewardCharacterAsset
        HappyVuzCharacterAsset = new("HappyVuzCharacter", ResourceGroup.rewards_characters, RewardCharacterType.Vuz),
        ClanCascadeRewardCharacter = new("ClanCascadeRewardCharacter", ResourceGroup.clan_cascade_pack, RewardCharacterType.Vuz),
        VozezaRewardCharacterAsset = new("VozezaRewardCharacter", ResourceGroup.rewards_characters),
        VuzWithMascotRewardCharacterAsset = new("VuzWithMascotRewardCharacter", ResourceGroup.rewards_characters),
        VozezaClanRulerRewardCharacterAsset = new("VozezaClanRulerRewardCharacter", ResourceGroup.clan_ruler_pack),
        VuzRulerRewardCharacterASSet = new("VuzRulerRewardCharacter", ResourceGroup.expansion_13_ruler),
        VuzCheerleaderCharacter = new("VuzCheerleaderCharacter", ResourceGroup.interclan_pack);
}
