using engine.scene;

namespace level;

/// <summary>Where on the tray below the start window a feature shows what the level is good for.</summary>
public enum TrayPlace { DailyQuests, HubKeys }

/// <summary>A feature that shows, before a level, what a win would bring it.</summary>
public interface IShowOnTray
{
    TrayPlace TrayPlace { get; }

    /// <summary>Fills its place and makes it seen, unless there is nothing to show.</summary>
    void ShowOnTray(Node place);
}

/// <summary>A part of the start window that belongs to a feature.</summary>
public interface IMayStayAway
{
    /// <summary>The feature has something to show before the next level.</summary>
    bool CanShow { get; }
}
