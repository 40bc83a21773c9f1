using analytics;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.user;
using views.kit.buttons;

namespace views.loader;

/// <summary>Sounds and help for a player who waits, folded up in the corner of the loading screen.</summary>
public sealed class LoaderSettingsPanelController : BaseUIController
{
    const float SlideWay = 450.55f, SlideTime = 0.3f, OutOfSight = 1500;

    [Bound] Button _helpButton;
    [Bound] Toggle _musicToggle, _sfxToggle;

    static UserData User => SystemController.User;

    protected override void PrepareLinks()
    {
        SetUp(_musicToggle, "music", User.isActiveMusic, static isOn => SystemController.SetMusicState(User.isActiveMusic = isOn));
        SetUp(_sfxToggle, "sound", User.isActiveSFX, static isOn => SystemController.SetSfxState(User.isActiveSFX = isOn));
        _helpButton.Clicked.Add(static () =>
        {
            Report("helpshift");
            SystemController.ExternalController.SupportDesk.ShowFaq();
        });
        var panel = Node.Require<FoldedPanel>();
        // The names are those that the reports have always had.
        panel.Tapped += () => Report(panel.IsExpanded ? "open" : "close");
    }

    protected override void MakeShowAnimation(Sequence sequence) =>
        sequence.Append(Node.TweenAnchoredX(Node.AnchoredPosition.X, SlideTime).From(Node.AnchoredPosition.X + SlideWay).WithEase(Ease.OutBack));

    protected override void MakeHideAnimation(Sequence sequence) => sequence.Append(Node.TweenAnchoredX(OutOfSight, SlideTime).WithEase(Ease.OutBack));

    static void SetUp(Toggle toggle, string name, bool isOn, Action<bool> apply)
    {
        toggle.Set(isOn, notify: false);
        toggle.Changed.Add(value =>
        {
            Report(name, value ? 1 : 0);
            apply(value);
        });
    }

    static void Report(string action, params ReadOnlySpan<StatisticValue> values) => StatisticController.SendActionsEvent("settings_loader", action, values);
}
