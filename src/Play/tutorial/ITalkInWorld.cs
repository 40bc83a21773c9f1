using model.content;
using views;

namespace tutorial;

/// <summary>Has people of the town say something.</summary>
public interface ITalkInWorld
{
    /// <summary>Shows a bubble, or the dialogue that it stands for, now.</summary>
    /// <param name="windowHidden">Called when it goes, or cannot be shown.</param>
    /// <param name="showInWindow">Windows may be open. Dialogues do not mind them.</param>
    Task<BaseUIController?> ShowBubble(BubbleModel bubble, Action? windowHidden = null, bool showInWindow = false);

    /// <summary>A lesson begins. Whoever chats in the world says it after that.</summary>
    void GiveWay();
}
