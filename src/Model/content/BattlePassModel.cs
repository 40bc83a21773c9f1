using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A season: steps that cost medals and pay a reward, and a second one to players who bought it.</summary>
[MessagePackObject]
public sealed class BattlePassModel
{
    [Key(0)] public string id = "";

    /// <summary>Its content groups. The first one has its icon and panel.</summary>
    [Key(2)] public List<ResourceGroup> packsId = [];

    [Key(3)] public Window mainWindow;
    [Key(4)] public Window progressWindow;
    [Key(5)] public Window buyWindow;
    [Key(6)] public Window offerWindow;
    [Key(7)] public Window lastChanceWindow;
    [Key(8)] public Window motivationWindow;
    [Key(9)] public Window helpWindow;

    /// <summary>The view of its icon on the HUD.</summary>
    [Key(10)] public string iconPrefab = "";

    /// <summary>Additional lives for buyers.</summary>
    [Key(11)] public int additionalLifeCount;

    /// <summary>The shop's packs that include it.</summary>
    [Key(12)] public string packId = "";
    [Key(13)] public string packId2 = "";

    /// <summary>The view of its panel in the shop.</summary>
    [Key(14)] public string bankIntegratedPanelName = "";

    [Key(16)] public List<BattlePassStepModel> steps = [];

    /// <summary>The offer shows a bonus until this step has been reached.</summary>
    [Key(17)] public int hideBonusStage;

    /// <summary>A last offer is shown at the end if this step has been reached.</summary>
    [Key(18)] public int lastChanceStage;

    /// <summary>Medals also fill a money box: the amount per medal, and the limit.</summary>
    [Key(20)] public int moneyboxRewardMultiplier;
    [Key(21)] public int moneyboxLimit;

    /// <summary>Steps after which players are reminded of the offer, if more than this many hours remain.</summary>
    [Key(22)] public List<int> motivationStages = [];
    [Key(23)] public int motivationStopTimeInHours;

    /// <summary>Steps after which the steps are shown.</summary>
    [Key(24)] public List<int> showWindowStages = [];

    /// <summary>Shown next to the window for giving up a level.</summary>
    [Key(25)] public UiPanel battlePassQuitLevelPanel;

    [Key(26)] public BattleBassClanMessageType clanMessageType;

    /// <summary>The picture of its medals.</summary>
    [Key(27)] public string rewardIconName = "";

    /// <summary>Pictures of the medals that a lost level would have brought, by difficulty.</summary>
    [Key(28)] public List<string> preloseIcons = [];

    /// <summary>Portraits for buyers, in order.</summary>
    [Key(29)] public List<string> avatars = [];

    [Key(30)] public string finalRewardTitle = "";

    /// <summary>Levels after which buyers are asked these questions.</summary>
    [Key(31)] public int completedLevelsForQuestions;
    [Key(32)] public string questionsPool = "";

    /// <summary>The packs with the ids <see cref="packId"/> and <see cref="packId2"/>, once the season has begun.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood2;

    /// <summary>Beyond the end, returns the last step.</summary>
    public BattlePassStepModel GetStepModel(int index) => steps[Math.Min(index, steps.Count - 1)];

    /// <summary>Returns the medals for all steps together.</summary>
    public int GetMaxCost() => steps.Sum(step => step.Cost);
}

/// <summary>The look of its messages in the chat.</summary>
public enum BattleBassClanMessageType
{
    Default = 0,
    Masquerade = 1,
}

[MessagePackObject]
public sealed class BattlePassStepModel : BaseModel
{
    /// <summary>Number of medals between the previous step and this one.</summary>
    [Key(0)] public int Cost;

    [Key(1)] public RewardModel? RewardModelFree;
    [Key(2)] public RewardModel? RewardModelPremium;
    [Key(3)] public string FreeImage = "";
    [Key(4)] public string PremiumImage = "";

    /// <summary>Whether the reward is presented in the window for rewards.</summary>
    [Key(5)] public bool UseRewardWindow;
}
