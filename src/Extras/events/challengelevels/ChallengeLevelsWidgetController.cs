using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using hud;
using level.kinds;
using rewards;

namespace events.challengelevels;

/// <summary>
/// Shows the Town Games next to the window before an ordinary level: the number of wins until the next challenge, or a button that opens it.
/// </summary>
public sealed class ChallengeLevelsWidgetController : EventIconPresenter
{
    [Bound] Slider _slider;
    [Bound] Label _text, _sliderText;
    [Bound] Button _button;
    [Bound] EventPrize _prize;

    ChallengeLevelsEventController Games => (ChallengeLevelsEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        Games.SendStatistic("challenge_widget", "show");
        bool isOpen = Games.ChallengeLevelIsAvailable();
        (_button.Node.ActiveSelf, _slider.Node.ActiveSelf) = (isOpen, !isOpen);
        _text.Text = LocalizationManager.GetTranslation(isOpen ? "challenges_ready" : "challenges_next");
        int wins = Games.Data.passedLevelCount, needed = Games.Proto.steps[Games.Data.currentStep].levelCount;
        _slider.Value = (float)wins / needed;
        _sliderText.Text = $"{wins}/{needed}";
        _prize.Init(Games.GetRewardLevel(Games.Data.currentStep));
        _button.Clicked.Add(() =>
        {
            Games.SendStatistic("challenge_widget", "click");
            Games.OpenLevel(LevelKind.Current.StartWindow).Forget();
        });
    }

    /// <summary>Only its button can be tapped.</summary>
    protected override void OnClick()
    {
    }
}
