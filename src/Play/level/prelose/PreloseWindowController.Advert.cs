using System.Globalization;
using System.Numerics;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using services;
using views.kit.flares;

namespace level.prelose;

/// <summary>Offers moves for an advert to players who cannot pay.</summary>
partial class PreloseWindowController
{
    /// <summary>The offer for coins moves up and gets lower by these amounts, to make room for the advert's button.</summary>
    const float OfferRise = 56, OfferCut = 56;

    [Bound] Button _adsButton;
    [Bound] Label _adsButtonText, _adsButtonMovesText;
    [Bound] UIFlare _watchAdsButtonFlare;

    void ShowAdOffer()
    {
        if (!Controller.CheckAdAvailable()) return;
        var place = PreloseController.GetRightPlacementState()!;
        StatisticController.SendActionsEvent("video", "show", "pre_lose");
        _offer.AnchoredPosition += new Vector2(0, OfferRise);
        _offer.Size -= new Vector2(0, OfferCut);
        _adsButton.Node.ActiveSelf = true;
        _adsButtonMovesText.Text = string.Create(CultureInfo.InvariantCulture, $"+{place.GetModel()!.Moves}");
        _adsButton.Clicked.Add(() => WatchAd(place).Forget());
    }

    async Task WatchAd(QuitLevelAdState place)
    {
        if (!await Features.Get<BaseAdvertisingController>().Watch(this, place, "pre_lose", InputSource.PreloseWindowWatchAd, ShowConnection)) return;
        // During the advert, the level may have ended, or its offer may have closed and opened again.
        var views = SystemController.ViewManager;
        if (PreloseController.IsShown && !views.IsSwitchingScene) views.Get<PreloseWindowController>(ThisWindow)?.ContinueAfterAd(place);
    }

    void ContinueAfterAd(QuitLevelAdState place)
    {
        if (_closeInProgress || HideInProcess) return;
        _closeInProgress = true;
        // The player returns from the advert straight to the board.
        SystemController.ViewManager.HidePanels(instant: true, UiPanel.BlockingBackground);
        Close();
        Node.ActiveSelf = false;
        PreloseController.OnAdSuccess(place);
    }

    void ShowConnection(bool isOnline) => _adsButtonText.Text =
        isOnline ? ScriptLocalization.StartMatch3LevelWindow_Button_Free : ScriptLocalization.Moneybox_window_button_unavailable;
}
