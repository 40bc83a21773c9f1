using MessagePack;

namespace model.config;

/// <summary>When the buttons of the HUD appear.</summary>
[MessagePackObject]
public sealed class HudConfig
{
    /// <summary>When the button that leads to the clans appears.</summary>
    [Key(0)] public ButtonConfig? GlobalMapButton;

    [Key(1)] public ButtonConfig? HubButton;
}

[MessagePackObject]
public sealed class ButtonConfig
{
    [Key(0)] public ShowCondition? ShowCondition;
}

[MessagePackObject]
public sealed class ShowCondition
{
    [Key(0)] public int AfterLevel;
    [Key(1)] public string AfterCompleteLocationId = "";
}
