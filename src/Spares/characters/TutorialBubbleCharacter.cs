using engine.draw;
using engine.scene;
using tutorial;

namespace spares.characters;

/// <summary>
/// Belongs on the picture of a speaker who leans out of the ring around them. Only part of the ring, the image "border" of the speech bubble, is drawn.
/// </summary>
public sealed class TutorialBubbleCharacter : Component
{
    [field: Bound] public float FillAmount { get; private set; } = 0.5f;

    /// <summary>The side of the ring where that part begins.</summary>
    [field: Bound] public FillOrigin FillOrigin { get; private set; } = FillOrigin.Left;

    [field: Bound] public bool Clockwise { get; private set; }

    protected override void OnCreate()
    {
        if (Node.GetAbove<BubblePresenter>()?.Node.Find("border")?.Get<Image>() is { } ring)
            ring.Fill = new SpriteFill(FillKind.Radial360, FillOrigin, FillAmount, Clockwise);
    }
}
