/*
 * Adds the picture of the character and a text for success or failure. Both are read once while
 * linking, so the scene must take the picture and set SuccessFinish before it opens this window.
 */
using engine.draw;
using engine.scene;

namespace minigames.dressup;

/// <summary>Shows the picture of the finished character.</summary>
public sealed class DressUpOutroPreviewWindowController : DressUpPreviewWindowController
{
    [Bound] Image _character;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        _character.Sprite = SystemController.ViewManager.GetSceneController<DressUpMiniGameSceneController>()?.CharacterSprite;
    }

    protected override string GetTextKey(DressUpMiniGameController controller) =>
        controller.Data.SuccessFinish ? "dressup_minigame_success" : "dressup_minigame_fail";
}
