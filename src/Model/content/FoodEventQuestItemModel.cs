using System.Numerics;
using MessagePack;
using model.config;
using model.user;

namespace model.content;

/// <summary>A quest of the food event, paid with its food.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class FoodEventQuestItemModel : BaseQuestItemModel
{
    static readonly PerGame<IFoodEventProgress?> Running = new(static () => null);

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

    static IFoodEventProgress Event => Running.Value ?? throw new InvalidOperationException("No food event runs");

    /// <summary>Sets the current event, to which all quests of this kind belong.</summary>
    public static void Init(IFoodEventProgress data) => Running.Value = data;

    public override int GetCost() => cost;
    public override bool CanBeCompleted(UserData user) => Event.ItemCount >= cost;

    public override bool TrySpend(UserData user)
    {
        if (!CanBeCompleted(user)) return false;
        Event.ItemCount -= cost;
        return true;
    }

    public override IQuestData GetQuestData(UserData user) => Event.Quests;
}

/// <summary>The player's food, and the quests paid for with it.</summary>
public interface IFoodEventProgress
{
    int ItemCount { get; set; }
    IQuestData Quests { get; }
}
