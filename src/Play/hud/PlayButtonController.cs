using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using level.kinds;
using model.config;
using model.user;
using tutorial;
using views;
using views.colors;

namespace hud;

/// <summary>Opens the next level. Its colour shows the kind of level.</summary>
public sealed class PlayButtonController : BaseUIController
{
    [Bound] Button _playButton;
    [Bound] ColorableButton _colors;
    [Bound] Label _caption, _level;
    [Bound] LivesPanelController _livesPanelController;

    CustomInputObject? _unblocked;

    /// <summary>Null until the next level is loaded, whose difficulty determines the colour.</summary>
    LevelKind? _shown;

    /// <summary>The lives on the button, which are the target for new ones.</summary>
    public LivesPanelController LivesPanel => _livesPanelController;

    public override void Reload() => ShowLevel();

    protected override void PrepareLinks()
    {
        // Levels outside the town use other lives, which have their own panel.
        _livesPanelController.Node.ActiveSelf = LifeController.GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene) == LifeDataType.Default;
        ShowLevel();
        _playButton.Clicked.Add(() =>
        {
            StatisticController.SendActionsEvent("level", "icon");
            if (HUDMagicTimeController.IsAloneInTheWay) Features.Get<HUDMagicTimeController>().DoAfterwards(() => Play().Forget());
            else Play().Forget();
        });
    }

    protected override void OnEnable() => SystemController.LocaleController.LanguageChanged += ShowLevel;
    protected override void OnDisable() => SystemController.LocaleController.LanguageChanged -= ShowLevel;

    /// <summary>Enables the button while gains are still flying. A tap then speeds up the flight and starts the level afterwards.</summary>
    protected override void OnUpdate()
    {
        // A new day brings a new level, and after a win the next one may still be loading.
        if (LevelKind.Current != _shown && !Features.Get<StartLevelController>().IsNeedLoadNextLevel()) ShowLevel();
        if (HUDMagicTimeController.IsAloneInTheWay == (_unblocked != null)) return;
        _unblocked?.Destroy();
        _unblocked = HUDMagicTimeController.IsAloneInTheWay ? _playButton.Node.Add<CustomInputObject>() : null;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (TutorialController.IsTutorialActive) _livesPanelController.HideTimer();
        else _livesPanelController.ShowTimer(sequence);
    }

    void ShowLevel()
    {
        var kind = LevelKind.Current;
        var levels = Features.Get<StartLevelController>();
        bool isLoaded = !levels.IsNeedLoadNextLevel();
        _shown = isLoaded ? kind : null;
        var place = SystemController.ViewManager.LastMetaScene;
        bool hasLevel = levels.CheckNextLevelExist();
        _level.Text = hasLevel ? kind.Title : LocalizationManager.GetTranslation("FoodEvent_AllLevelsComplete_Caption");
        // When all levels are completed, a tap still shows what comes next, except in Narrative.
        _playButton.Interactable = hasLevel || place != Scene.Narrative;
        if (!_playButton.Interactable) _colors.SetColor(ColorCode.Gray);
        else if (isLoaded) _colors.SetColor(GetColor(kind, place));
        _level.Material = _caption.Material;
    }

    /// <summary>Returns green for ordinary levels in the town, and orange in the places of events.</summary>
    static ColorCode GetColor(LevelKind level, Scene place) =>
        level.Color == ColorCode.Orange && !ViewManager.IsSceneIsEvent(place) ? ColorCode.Green : level.Color;

    static async Task Play()
    {
        await Features.Get<StartPlayController>().TryStartMatch3();
        LevelKind.Current.ReportTap();
    }
}
