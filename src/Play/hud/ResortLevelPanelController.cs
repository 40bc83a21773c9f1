using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace hud;

/// <summary>The player's stars, without those that are still flying to the counter.</summary>
public sealed class ResortLevelPanelController : BaseUIController, ITutorialWindowTarget
{
    [Bound] Image _starImage;
    [Bound] Label _amount;
    [Bound] Button _openClickStarWindow;

    /// <summary>Target for new stars, and the origin of those that are spent.</summary>
    public Image StarIcon => _starImage;

    public Node? GetTutorialElement(string elementName) => Node;

    protected override void PrepareLinks()
    {
        _openClickStarWindow.Clicked.Add(static () => SystemController.ViewManager.Show(Window.ClickOnStar, withHideCurrent: true));
        SystemController.User.stars.ViewStarsAmountChanged += ShowAmount;
        ShowAmount();
    }

    /// <summary>Draws the panel above windows, because stars fly from it over them.</summary>
    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.OnComplete(Node.MoveToFront);
    }

    protected override void OnDestroy() => SystemController.User.stars.ViewStarsAmountChanged -= ShowAmount;

    void ShowAmount(int old = 0, int now = 0) => _amount.Text = SystemController.User.stars.GetViewValue().ToString(CultureInfo.InvariantCulture);
}
