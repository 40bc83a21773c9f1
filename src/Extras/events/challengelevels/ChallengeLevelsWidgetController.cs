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
    ChallengeLevelsEventController? _games;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        var games = _games = (ChallengeLevelsEventController)source.Owner;
        games.SendStatistic("challenge_widget", "show");
        bool isOpen = games.ChallengeLevelIsAvailable();
        (_button.Node.ActiveSelf, _slider.Node.ActiveSelf) = (isOpen, !isOpen);
        _text.Text = LocalizationManager.GetTranslation(isOpen ? "challenges_ready" : "challenges_next");
        int wins = games.Data.passedLevelCount, needed = games.Proto.steps[games.Data.currentStep].levelCount;
        _slider.Value = (float)wins / needed;
        _sliderText.Text = $"{wins}/{needed}";
        _prize.Init(games.GetRewardLevel(games.Data.currentStep));
        _button.Clicked.Add(() =>
        {
            games.SendStatistic("challenge_widget", "click");
            games.OpenLevel(LevelKind.Current.StartWindow).Forget();
        });
    }

    /// <summary>It disappears with the window next to it, or alone when the time is up.</summary>
    protected override void OnDestroy() => _games?.SendStatistic("challenge_widget", "hide");

    /// <summary>Only its button can be tapped.</summary>
    protected override void OnClick()
    {
    }
}
