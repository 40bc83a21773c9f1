using model.config;
using model.content;
using Newtonsoft.Json;

namespace model.user;

/// <summary>Events of the whole state. Every change is saved.</summary>
partial class UserData
{
    string? _currentLanguage;
    int _maxCompletedMatch3Level;

    public event Action? Change;
    public event Action<string?>? LanguageChange;

    /// <summary>Raised with the id of a territory when it is complete.</summary>
    public event Action<string>? LocationCompleted;

    public event Action<bool>? NotificationEnableChange;
    public event Action<bool>? VibrationEnableChange;

    /// <summary>Raised with the value before and after, at every assignment.</summary>
    public event Action<int, int>? MaxCompletedMatch3LevelChanged;

    /// <summary>The code of the chosen language.</summary>
    [Passing] public string? CurrentLanguage
    {
        get => _currentLanguage;
        set
        {
            if (_currentLanguage == value) return;
            _currentLanguage = value;
            Change?.Invoke();
            LanguageChange?.Invoke(value);
        }
    }

    /// <summary>The highest completed level of the main series. It comes first in the text, so that it can be read even if the end is missing.</summary>
    [JsonProperty(Order = -2)]
    public int MaxCompletedMatch3Level
    {
        get => _maxCompletedMatch3Level;
        set
        {
            var old = _maxCompletedMatch3Level;
            _maxCompletedMatch3Level = value;
            MaxCompletedMatch3LevelChanged?.Invoke(old, value);
            Change?.Invoke();
        }
    }

    [Passing] public bool IsActiveVibration
    {
        get => isActiveVibration;
        set
        {
            if (isActiveVibration == value) return;
            isActiveVibration = value;
            VibrationEnableChange?.Invoke(value);
            Change?.Invoke();
        }
    }

    public void SetActiveNotification(bool isActive)
    {
        if (notificationIsActive == isActive) return;
        notificationIsActive = isActive;
        NotificationEnableChange?.Invoke(isActive);
        Change?.Invoke();
    }

    /// <summary>Reports that the last quest of a territory is complete.</summary>
    public void CompleteLocation(string territory) => LocationCompleted?.Invoke(territory);

    /// <summary>Connects the records with the loaded configuration, and restores the sound settings.</summary>
    public async Task Update(IMiniGameFiles files)
    {
        quests.Update();
        worldState.Update();
        newEvents.Update();
        HubEvents.Update();
        ServerEvents.Update();
        ServerEventsAd.Update();
        statisticData.Update();
        await MiniGamesData.Update(files);
        UserGameData.System.SetMusicState(isActiveMusic);
        UserGameData.System.SetSfxState(isActiveSFX);
    }
}
