using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.content;

/// <summary>A season: steps that cost medals and pay a reward, and a second one to players who bought it.</summary>
[MessagePackObject]
public sealed class BattlePassModel
{
    [Key(0)] public string id = "";

    /// <summary>The content that it needs; the first group holds its icon and panel.</summary>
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

    /// <summary>Lives more for those who bought it.</summary>
    [Key(11)] public int additionalLifeCount;

    /// <summary>The shop's packs that sell it.</summary>
    [Key(12)] public string packId = "";
    [Key(13)] public string packId2 = "";

    /// <summary>The view of its panel in the shop.</summary>
    [Key(14)] public string bankIntegratedPanelName = "";

    [Key(16)] public List<BattlePassStepModel> steps = [];

    /// <summary>Below this step the offer shows a bonus.</summary>
    [Key(17)] public int hideBonusStage;

    /// <summary>From this step on there is a last offer at the end.</summary>
    [Key(18)] public int lastChanceStage;

    /// <summary>Medals also fill a money box: how much each of them adds, and the limit.</summary>
    [Key(20)] public int moneyboxRewardMultiplier;
    [Key(21)] public int moneyboxLimit;

    /// <summary>Steps after which players are reminded of the offer, while more hours than these are left.</summary>
    [Key(22)] public List<int> motivationStages = [];
    [Key(23)] public int motivationStopTimeInHours;

    /// <summary>Steps after which the steps are shown.</summary>
    [Key(24)] public List<int> showWindowStages = [];

    /// <summary>Shown beside the window in which a level is given up.</summary>
    [Key(25)] public UiPanel battlePassQuitLevelPanel;

    [Key(26)] public BattleBassClanMessageType clanMessageType;

    /// <summary>The picture of its medals.</summary>
    [Key(27)] public string rewardIconName = "";

    /// <summary>The medals that a lost level would have paid, by difficulty.</summary>
    [Key(28)] public List<string> preloseIcons = [];

    /// <summary>The pictures for players that purchases open, in order.</summary>
    [Key(29)] public List<string> avatars = [];

    [Key(30)] public string finalRewardTitle = "";

    /// <summary>Levels after which buyers are asked these questions.</summary>
    [Key(31)] public int completedLevelsForQuestions;
    [Key(32)] public string questionsPool = "";

    /// <summary>The packs of <see cref="packId"/> and <see cref="packId2"/>, once the season runs.</summary>
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood;
    [IgnoreMember, JsonIgnore] public BankGoods? bankGood2;

    /// <summary>Beyond the end, the last step.</summary>
    public BattlePassStepModel GetStepModel(int index) => steps[Math.Min(index, steps.Count - 1)];

    /// <summary>The medals for all steps.</summary>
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
    /// <summary>How many medals lead from the step before to this one.</summary>
    [Key(0)] public int Cost;

    [Key(1)] public RewardModel? RewardModelFree;
    [Key(2)] public RewardModel? RewardModelPremium;
    [Key(3)] public string FreeImage = "";
    [Key(4)] public string PremiumImage = "";

    /// <summary>The reward is presented in the window for rewards.</summary>
    [Key(5)] public bool UseRewardWindow;
}
