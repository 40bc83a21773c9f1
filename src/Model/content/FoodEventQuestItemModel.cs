using System.Numerics;
using MessagePack;

namespace model.content;

/// <summary>A quest of the food event, paid with its food.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class FoodEventQuestItemModel : BaseQuestItemModel
{
    public int cost;
    public string iconId = "";

    /// <summary>Relative to the territory, like <see cref="tapPos"/>.</summary>
    public Vector2 iconPos;

    public Vector2 pointsOut;
    public Vector2 pointsIn;
    public Vector2 tapPos;
    public string personageId = "";
    public string emotionId = "";
    public BubbleType bubbleType;
    public Vector2 bubblePosition;
    public string bubbleText = "";

    /// <summary>The buildings that it builds, removes and changes.</summary>
    public List<string> animationObjects = [];
    public List<HideObjectParams> hideAnimationObjects = [];
    public List<BuildingUpdateParams> updateIndices = [];

    public RewardModel? RewardModel;
    public Vector2 RewardBubbleOffset;
    public Vector2 bubblePivot = new(1, 0);
}
