using engine;
using engine.draw;
using engine.scene;
using engine.ui.controls;

namespace spares.hud;

/// <summary>One of the stars with which a player gives a rating.</summary>
public sealed class RateUsStarPresenter : Component
{
    [Bound] Image _starImage;
    [Bound] Button _starButton;
    int _starIndex;

    /// <summary>Raised with the index of the star.</summary>
    public event Action<int>? StarClick;

    public void Init(int index) => _starIndex = index;
    public void ChangeSprite(Sprite sprite) => _starImage.Sprite = sprite;

    protected override void OnCreate() => _starButton.Clicked.Set(Handler_StarClick);

    void Handler_StarClick() => StarClick.Tell(_starIndex);
}
