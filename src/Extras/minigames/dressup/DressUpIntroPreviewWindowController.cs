namespace minigames.dressup;

/// <summary>Introduces the occasion for which the character is dressed.</summary>
public sealed class DressUpIntroPreviewWindowController : DressUpPreviewWindowController
{
    protected override string GetTextKey(DressUpMiniGameController controller) => controller.Proto.PreviewLocaleKey;
}
