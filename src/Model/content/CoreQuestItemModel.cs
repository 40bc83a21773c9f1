using System.Numerics;
using MessagePack;
using model.user;

namespace model.content;

/// <summary>A quest of the world, paid with stars.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CoreQuestItemModel : BaseQuestItemModel
{
    public string IconLoadPath => $"world_icons/{iconId}.png";

    public int cost;
    public string iconId = "";

    /// <summary>Position of the icon while the player chooses another look.</summary>
    public Vector2 iconPosition;

    /// <summary>The buildings that it builds, removes and changes.</summary>
    public List<string> animationObjects = [];
    public List<HideObjectParams> hideAnimationObjects = [];
    public List<BuildingUpdateParams> updateIndices = [];

    public string territoryId = "";

    /// <summary>Whether the change is also shown as a picture.</summary>
    public bool showPreview;

    public override int GetCost() => cost;
    public override bool CanBeCompleted(UserData user) => user.stars.Enough(cost);
    public override bool TrySpend(UserData user) => user.stars.Spend(cost, 0f);
    public override IQuestData GetQuestData(UserData user) => user.quests;
}
