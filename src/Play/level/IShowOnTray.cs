using engine.scene;

namespace level;

/// <summary>Positions on the tray below the start window, and the one next to the window.</summary>
public enum TrayPlace { DailyQuests, HubKeys, BesideWindow }

/// <summary>A feature that shows, before a level, what a win would contribute to it.</summary>
public interface IShowOnTray
{
    TrayPlace TrayPlace { get; }

    /// <summary>Fills and shows the node, unless there is nothing to show.</summary>
    void ShowOnTray(Node place);
}

/// <summary>An optional part of the start window that belongs to a feature.</summary>
public interface IMayStayAway
{
    /// <summary>Whether the feature has something to show before the next level.</summary>
    bool CanShow { get; }
}
