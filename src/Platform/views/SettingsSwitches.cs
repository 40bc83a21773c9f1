using analytics;
using core;
using engine.scene;
using engine.ui.controls;
using model.user;

namespace views;

/// <summary>The player's switches for sounds, music and vibration. They work the same in every panel; only the reports differ.</summary>
/// <param name="category">The panel's name in reports.</param>
/// <param name="changed">Called after every change.</param>
public sealed class SettingsSwitches(string category, Action? changed = null)
{
    static ISystemController SystemController => BaseController.SystemController;
    static UserData User => SystemController.User;

    public void Music(Toggle toggle) =>
        SetUp(toggle, "music", User.isActiveMusic, static isOn => SystemController.SetMusicState(User.isActiveMusic = isOn));

    public void Sounds(Toggle toggle) =>
        SetUp(toggle, "sound", User.isActiveSFX, static isOn => SystemController.SetSfxState(User.isActiveSFX = isOn));

    /// <summary>Vibrates when it is switched on, as an example.</summary>
    /// <param name="row">Hidden on a computer that cannot vibrate.</param>
    public void Vibration(Toggle toggle, Node row)
    {
        var vibration = SystemController.ExternalController.VibrationController;
        row.ActiveSelf = vibration.HasVibrator;
        SetUp(toggle, "vibration", User.IsActiveVibration, isOn =>
        {
            User.IsActiveVibration = isOn;
            if (isOn) vibration.VibrateEffect();
        });
    }

    /// <param name="name">Its name in reports.</param>
    public void SetUp(Toggle toggle, string name, bool isOn, Action<bool> apply)
    {
        toggle.Set(isOn, notify: false);
        toggle.Changed.Add(value =>
        {
            StatisticController.SendActionsEvent(category, name, value ? 1 : 0);
            apply(value);
            changed?.Invoke();
        });
    }
}
