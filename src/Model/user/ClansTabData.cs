using model.config;

namespace model.user;

/// <summary>Data that a tab of the clan window keeps until the player returns to it. Never stored.</summary>
public abstract class ClansTabData;

public sealed class ClansRatingData : ClansTabData
{
    public int SubTabIndex;
    public int SubSubTabIndex;
}

/// <summary>The texts of the form that creates or edits a clan.</summary>
public sealed class CreateClanTabData : ClansTabData
{
    public string? NameField;
    public string? DescriptionField;
    public string? TypeField;
    public string? LevelField;
    public string? EmblemField;
}

public sealed class FindClanTabData : ClansTabData
{
    /// <summary>The results of the last search.</summary>
    public List<ClanModel>? ClansModel;

    public ClanPlayerModel? PlayerModel;
    public string? SearchText;
}
