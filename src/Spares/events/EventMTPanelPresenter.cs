using engine;
using engine.scene;
using engine.ui.controls;
using views;

namespace spares.events;

/// <summary>An optional panel between a won level and the world, with a title that appears letter by letter. Closes on a tap.</summary>
public abstract class EventMTPanelPresenter : BaseUIController
{
    [Bound] Button _tapToContinue;
    [Bound] TitleTextAnimation _rewardTextAnimation;

    public event Action? OnTapEvent;

    public bool IsRewardTextShowed { get; private set; }

    public void ShowRewardText()
    {
        IsRewardTextShowed = _rewardTextAnimation.Node.ActiveSelf = true;
        _rewardTextAnimation.Play();
    }

    protected override void PrepareLinks() => _tapToContinue.Clicked.Add(() => OnTapEvent.Tell());
}
