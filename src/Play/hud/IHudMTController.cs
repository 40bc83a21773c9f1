using model.config;

namespace hud;

/// <summary>A feature whose gains from levels are shown on the HUD when the player returns.</summary>
public interface IHudMTController
{
    /// <summary>Whether the player has gained something whose arrival they have not seen yet.</summary>
    bool MeetsHudMTConditions();

    /// <summary>Marks the gains as shown. Called when they arrive.</summary>
    void ResetHudMTConditions();

    /// <summary>Returns the object that flies to the icon, or null if the icon has its own animation.</summary>
    HudGain? GetHudGain() => null;
}

/// <param name="Sprite">Name of the picture.</param>
/// <param name="Count">The amount, or 0 to show no number.</param>
/// <param name="Landing">Sound that plays when the icon receives it.</param>
public sealed record HudGain(string Sprite, ResourceGroup Group, int Count = 0, AudioClipType Landing = AudioClipType.GoalScore);

/// <summary>An element of the HUD that animates the arrival of gains.</summary>
public interface IHaveHudMTAnimation
{
    Task AnimateHudMT();

    /// <summary>Speeds up the animation because the player is in a hurry.</summary>
    void TimescaleHudMT(float timeScale);

    /// <summary>Runs after everything has arrived at all icons.</summary>
    Task AfterAnimLogic();
}

/// <summary>A panel of the HUD with the icons of features.</summary>
public interface IHaveHudMTElements
{
    /// <summary>Returns the icon of a feature and its place in the panel, or null if this panel does not show it.</summary>
    (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature);
}
