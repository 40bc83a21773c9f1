using model.content;
using views;

namespace tutorial;

/// <summary>Lets characters speak in the world.</summary>
public interface ITalkInWorld
{
    /// <summary>Shows a bubble, or the dialogue that it refers to, at once.</summary>
    /// <param name="windowHidden">Called when it disappears, or cannot be shown.</param>
    /// <param name="showInWindow">Whether to show it even while windows are open. Dialogues always are.</param>
    Task<BaseUIController?> ShowBubble(BubbleModel bubble, Action? windowHidden = null, bool showInWindow = false);

    /// <summary>Called when a tutorial begins. Other remarks wait until it is over.</summary>
    void GiveWay();
}
