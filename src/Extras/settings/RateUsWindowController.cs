/*
 * Shows the rating window with a staged entrance and connects its three buttons. PrepareLinks sets
 * the handlers, and MakeShowAnimation adds the bouncing elements and the flares to the base
 * animation. Of the three buttons, only the one that calls Rate marks the question as answered
 * here. Closing leaves the mark alone, and the feedback button hands over to another window, where
 * the mark is set once a message is sent.
 */
using System.Numerics;
using analytics;
using engine;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.user;
using views;
using views.kit.flares;
using views.kit.recipes;

namespace settings;

/// <summary>The parrot asks whether the player likes the game.</summary>
public sealed class RateUsWindowController : BaseUIController
{
    const float Peak = 1.15f, ToPeak = 0.08f, ToEnd = 0.07f, FlaresStart = 0.7f, FlareStep = 0.15f, FlareTime = 0.35f;

    [Bound] Button _closeButton, _rateUsButton, _feedbackButton;
    [Bound] Node _cloudsContainer, _cloudText, _dislikeContainer, _likeContainer, _star1, _star2, _star3, _star4, _star5;

    /// <summary>Shine one by one.</summary>
    [Bound] List<UIFlare> _flares;

    static UserData User => SystemController.User;

    /// <summary>The elements that appear, and when.</summary>
    (Node Element, float Start)[] Elements =>
    [
        (_cloudsContainer, 0.15f), (_star1, 0.25f), (_star2, 0.3f), (_star3, 0.35f), (_star4, 0.4f), (_star5, 0.45f),
        (_cloudText, 0.5f), (_dislikeContainer, 0.55f), (_likeContainer, 0.6f),
    ];

    public override AudioClipType GetSoundOnopen() => AudioClipType.parrot_tap;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Set(() =>
        {
            ReportAction("close");
            Close();
        });
        _feedbackButton.Clicked.Set(() =>
        {
            ReportAction("leave_feedback");
            SystemController.ViewManager.Show(Window.SendFeedback, withHide: Window.RateUs);
        });
        _rateUsButton.Clicked.Set(Rate);
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        foreach (var (element, start) in Elements)
        {
            // The elements start at scale zero, so they stay unseen until their turn. Each takes
            // 0.08 + 0.07 = 0.15 seconds: the last one starts at 0.6 and is done at 0.75, while
            // the flares already begin at 0.7.
            element.Scale = Vector2.Zero;
            sequence.Insert(start, ReadyToUseAnimations.DoBounceInSequence(element, new Vector2(Peak), toPeakDuration: ToPeak, toEndingDuration: ToEnd));
        }
        sequence.InsertCall(FlaresStart, () => FlareUtility.GetFlaresSequence(_flares, FlareStep, moveTime: FlareTime));
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("rate_us", action, User.statisticData.rateUsShowCount);

    void Rate()
    {
        ReportAction("rate");
        Engine.Current.Application.OpenAddress(SystemController.SystemModel.GlobalConfig.StoreURL);
        // Set before saving, so that the stored data also keeps the question from being offered
        // again after a restart.
        User.rateUsWasShown = true;
        SystemController.UserController.SaveUserData().Forget();
        Close();
    }
}
