using MessagePack;

namespace model.content;

/// <summary>A game in which a character is dressed step by step. Each step has one right choice.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class DressUpModel : MiniGameModelBase
{
    /// <summary>The view that replaces the play button.</summary>
    public string PlayButton = "";

    public List<DressUpStepModel> Steps = [];
    public DressUpIntroModel Intro = new();
    public DressUpOutroModel Outro = new();

    /// <summary>The character's first outfit.</summary>
    public Dictionary<DressUpSkinType, string> DefaultSkins = [];

    public string BackgroundKey = "";
    public string CharacterKey = "";
    public string PreviewKey = "";
    public string PreviewLocaleKey = "";

    /// <summary>Shown in the town after a success.</summary>
    public BubbleNotification? CompleteBubble;
}

public enum DressUpSkinType
{
    Hair = 0,
    Cloth = 1,
    Shoes = 2,
    Items = 3,
}

/// <summary>The character's reactions to right and wrong choices.</summary>
[MessagePackObject]
public class DressUpStepBaseModel
{
    [Key(100)] public string SuccessBubbleKey = "";
    [Key(101)] public string FailureBubbleKey = "";
    [Key(102)] public string SuccessAnimationKey = "";
    [Key(103)] public string FailureAnimationKey = "";
}

[MessagePackObject]
public sealed class DressUpStepModel : DressUpStepBaseModel
{
    [Key(0)] public List<DressUpVariantModel> Variants = [];
}

[MessagePackObject]
public sealed class DressUpIntroModel
{
    [Key(0)] public string BubbleKey = "";
    [Key(1)] public string AnimationKey = "";

    /// <summary>The name of a sound.</summary>
    [Key(2)] public string SoundKey = "";
}

[MessagePackObject]
public sealed class DressUpOutroModel : DressUpStepBaseModel
{
    /// <summary>Number of right choices needed to win.</summary>
    [Key(0)] public int SuccessStepCount;

    [Key(1)] public string SuccessTextKey = "";
    [Key(2)] public string FailureTextKey = "";
}

[MessagePackObject]
public sealed class DressUpVariantModel
{
    [Key(0)] public string IconKey = "";
    [Key(1)] public string AnimationKey = "";
    [Key(2)] public string BubbleKey = "";
    [Key(3)] public bool CorrectVariant;

    /// <summary>The clothes that this choice adds.</summary>
    [Key(4)] public Dictionary<DressUpSkinType, string> Skins = [];

    /// <summary>The name of a sound.</summary>
    [Key(5)] public string SoundKey = "";
}
