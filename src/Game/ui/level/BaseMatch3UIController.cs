using System.Globalization;
using core;
using engine.scene;
using game.progression;
using match3.control;
using model.config;
using views.colors;
using views;

namespace ui.level;

/// <summary>The base of the panels beside the board. They take no taps while boosters fly onto it.</summary>
public abstract class BaseMatch3UIController : BaseUIController
{
    [Bound] ColorableWindow? _colorableWindow;
    StartBoostersController? _boosters;

    /// <summary>Null when the panel is shown without a level.</summary>
    protected static GameFieldComponentController? Field => SystemController.ViewManager.GetSceneController<GameFieldComponentController>();

    /// <summary>By how hard the level is; challenges and bonus levels have colours of their own.</summary>
    public static ColorCode GetLevelColor() =>
        SystemController.User.gameData!.IsChallenge() ? ColorCode.Crimson
        : SystemController.User.LevelData?.isBonus == true ? ColorCode.Gold
        : (ColorCode)(SystemController.GameController.StartLevelController.GetLevelDifficult() + 1);

    /// <summary>Its number, or that it is the level of the day.</summary>
    public static string GetLevelTitle() => DailyLevelsController.IsNext() ? LocalizationManager.GetTranslation("DailyLevel_Title")
        : string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Match3GoalsPanel_CurrentLevel, SystemController.User.gameData!.GetNextLevel());

    public override async Task Show()
    {
        var showing = base.Show();
        _boosters = Field?.LogicController.BoostersController;
        _boosters?.SubscribeToMatch3UILockChange(ChangeLocalLock);
        await showing;
        if (_boosters != null) LocalLock = _boosters.Match3UILock;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _colorableWindow?.SetColor(GetLevelColor());
    }

    protected override void OnDestroy() => _boosters?.UnsubscribeFromMatch3UILockChange(ChangeLocalLock);

    void ChangeLocalLock(bool isLocked) => LocalLock = isLocked;
}
