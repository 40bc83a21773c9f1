using core;
using engine.scene;
using engine.text;

namespace spares.world;

/// <summary>The last row of a completed list of tasks.</summary>
public sealed class AreaCompletedPresenter : Component
{
    [Bound] Label _text;
    [Bound] float _additionalOffset;

    /// <summary>Height that it needs in the list.</summary>
    public float Height => Node.Size.Y + _additionalOffset;

    public void SetAreaCompleted() => _text.Text = LocalizationManager.GetTranslation("OrganiserWindow_TerritoyComplete");
    public void SetMoreLevelsComingSoon() => _text.Text = LocalizationManager.GetTranslation("OrganiserWindow_NewLevelsSoon");
}
