using MessagePack;

namespace model.config;

/// <summary>The pictures from which players can choose.</summary>
[MessagePackObject]
public sealed class ProfileModel
{
    [Key(0)] public List<ProfileIconModel> Icons = [];
}

[MessagePackObject]
public sealed class ProfileIconModel
{
    [Key(0)] public string IconId = "";

    /// <summary>Whether every player has this picture from the start.</summary>
    [Key(1)] public bool Open;

    [Key(2)] public bool Shown;

    /// <summary>How to get a picture that is still locked.</summary>
    [Key(4)] public string HintText = "";

    [Key(5)] public ResourceGroup ResourceGroup;
}

/// <summary>A picture as the player has it.</summary>
[MessagePackObject]
public sealed class ProfileIconData
{
    [Key(0)] public string IconId = "";
    [Key(1)] public bool Open;
    [Key(2)] public bool Shown;

    public ProfileIconData() { }

    public ProfileIconData(ProfileIconModel icon) => (IconId, Open, Shown) = (icon.IconId, icon.Open, icon.Shown);
}
