/*
 * Differs from the base preview window only in its text key, which the mini-game's Proto supplies.
 */
namespace minigames.dressup;

/// <summary>The occasion.</summary>
public sealed class DressUpIntroPreviewWindowController : DressUpPreviewWindowController
{
    protected override string GetTextKey(DressUpMiniGameController controller) => controller.Proto.PreviewLocaleKey;
}
