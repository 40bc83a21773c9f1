using model.config;

namespace hud;

/// <summary>A feature to which levels bring something, shown on the HUD when the player comes back from one.</summary>
public interface IHudMTController
{
    /// <summary>Something was won that the player has not seen arrive.</summary>
    bool MeetsHudMTConditions();

    /// <summary>Called when what was won arrives, so that it does not come a second time.</summary>
    void ResetHudMTConditions();

    /// <summary>What flies to the icon; null for an icon that shows it in a way of its own.</summary>
    HudGain? GetHudGain() => null;
}

/// <param name="Sprite">The name of its picture.</param>
/// <param name="Count">How much; 0 when that says nothing.</param>
/// <param name="Landing">Heard when the icon takes it in.</param>
public sealed record HudGain(string Sprite, ResourceGroup Group, int Count = 0, AudioClipType Landing = AudioClipType.GoalScore);

/// <summary>A part of the HUD that shows how something arrives.</summary>
public interface IHaveHudMTAnimation
{
    Task AnimateHudMT();

    /// <summary>The player is in a hurry.</summary>
    void TimescaleHudMT(float timeScale);

    /// <summary>What follows when everything has arrived everywhere.</summary>
    Task AfterAnimLogic();
}

/// <summary>A panel of the HUD with the icons of features.</summary>
public interface IHaveHudMTElements
{
    /// <summary>The icon of a feature and its place in the panel; null when it is not here.</summary>
    (IHaveHudMTAnimation Element, int Place)? FindHudMTElement(object feature);
}
