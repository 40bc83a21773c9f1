namespace minigames.dressup;

/// <summary>Tells for which occasion somebody is to be dressed.</summary>
public sealed class DressUpIntroPreviewWindowController : DressUpPreviewWindowController
{
    protected override string GetTextKey(DressUpMiniGameController controller) => controller.Proto.PreviewLocaleKey;
}
