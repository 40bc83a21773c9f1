using MessagePack;

namespace model.content;

/// <summary>A character is dressed step by step; in each, one choice is right.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class DressUpModel : MiniGameModelBase
{
    /// <summary>The view that takes the place of the play button.</summary>
    public string PlayButton = "";

    public List<DressUpStepModel> Steps = [];
    public DressUpIntroModel Intro = new();
    public DressUpOutroModel Outro = new();

    /// <summary>What the character wears at first.</summary>
    public Dictionary<DressUpSkinType, string> DefaultSkins = [];

    public string BackgroundKey = "";
    public string CharacterKey = "";
    public string PreviewKey = "";
    public string PreviewLocaleKey = "";

    /// <summary>Said in the world after a success.</summary>
    public BubbleNotification? CompleteBubble;
}

public enum DressUpSkinType
{
    Hair = 0,
    Cloth = 1,
    Shoes = 2,
    Items = 3,
}

/// <summary>What the character says and does after a right and after a wrong choice.</summary>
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
    /// <summary>The right choices that win.</summary>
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

    /// <summary>The pieces of clothing that this choice puts on.</summary>
    [Key(4)] public Dictionary<DressUpSkinType, string> Skins = [];

    /// <summary>The name of a sound.</summary>
    [Key(5)] public string SoundKey = "";
}
