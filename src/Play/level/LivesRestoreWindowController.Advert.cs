using analytics;
using core;
using engine.tasks;
using model.config;
using model.user;
using services;

namespace level;

/// <summary>Offers a life for an advert to players who have none, once in each window.</summary>
partial class LivesRestoreWindowController
{
    LivesRestoreADPanel? _adPanel;
    bool _hadNoLives, _adWatched;

    static BaseAdvertisingController Adverts => Features.Get<BaseAdvertisingController>();

    /// <summary>Asks for an advert only when the lives change, not in every frame.</summary>
    void UpdateAdPanel()
    {
        bool hasNoLives = _pool == LifeDataType.Default && _windowType != WindowType.Infinite && Lives.GetLifeData(_pool).Value < 1;
        if (hasNoLives == _hadNoLives) return;
        _hadNoLives = hasNoLives;
        if (!hasNoLives) HideAdPanel();
        else if (!_adWatched && Adverts.GetPlacementState<LivesRestorePlacementState>() is { } place && Adverts.AdPlacementAvailable(place))
        {
            StatisticController.SendActionsEvent("video", "show", "lives");
            _adPanel = SystemController.ViewManager.Show<LivesRestoreADPanel, LivesRestoreAdPanelParams>(
                UiPanel.LivesAdBanner, new LivesRestoreAdPanelParams(() => WatchAd(place).Forget()));
        }
    }

    void HideAdPanel() => SystemController.ViewManager.Hide(UiPanel.LivesAdBanner);

    /// <summary>Gives the life even if the window has closed during the advert, but then starts no level.</summary>
    async Task WatchAd(LivesRestorePlacementState place)
    {
        if (_adWatched || !await Adverts.Watch(this, place, "lives", InputSource.LivesWindowWatchAd, isOnline => _adPanel?.ShowConnection(isOnline))) return;
        _adWatched = true;
        Lives.Add(_pool, 1, RewardSource.NONE);
        if (Room == 0) Lives.GetLifeData(_pool).LastSpentLifeTimer = 0;
        SystemController.UserController.SaveUserData().Forget();
        if (_forceStartMatch3 && UiActive()) await StartMatch3();
    }
}
