using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using views;
using views.kit.fitting;
using views.kit.recipes;
using views.texts;

namespace leaderboards;

/// <summary>
/// The base of the windows in which the player meets others. It waits for the server; while that cannot be reached it says so, and goes on by
/// itself when the connection is back.
/// </summary>
public abstract class LeaderboardWindow<T> : BaseUIController<T>
{
    const float CharacterLeaveTime = 0.3f;

    [Bound] Label _timerText;
    [Bound] Node _spinner, _noInternetObject;

    /// <summary>Somebody who stands beside the window if the screen is wide enough.</summary>
    [Bound] Node? _character;

    /// <summary>What the window is about cannot be seen yet.</summary>
    protected bool IsLoading { get; private set; } = true;

    /// <summary>The window says that the others cannot be seen without a connection.</summary>
    protected bool IsOffline => _noInternetObject.ActiveSelf;

    /// <summary>Milliseconds; null while there is nothing to say.</summary>
    protected abstract long? TimeLeft { get; }

    /// <summary>What the timer says after the end.</summary>
    protected virtual string TimeOver => LocalizationManager.GetTranslation("tournament_window_result");

    /// <summary>Asks the server, and shows what it answers. Called again whenever that may have changed.</summary>
    protected abstract Task ShowBoard();

    protected virtual void OnOffline() { }

    /// <summary>Begins anew, as after the connection was lost.</summary>
    protected async Task Load()
    {
        IsLoading = true;
        bool isOnline = await SystemController.ServerController.CheckInternetAsync();
        if (!UiActive()) return;
        (_spinner.ActiveSelf, _noInternetObject.ActiveSelf) = (isOnline, !isOnline);
        if (isOnline)
        {
            await ShowBoard();
            if (Exists) _spinner.ActiveSelf = false;
        }
        else
        {
            SystemController.ServerController.InternetReturn += LoadAgain;
            OnOffline();
        }
        IsLoading = false;
    }

    protected override void OnFirstFrame()
    {
        _timerText.CountDown(() => TimeLeft, () => TimeOver);
        Load().Forget();
    }

    protected override void OnDestroy() => SystemController.ServerController.InternetReturn -= LoadAgain;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        if (_character == null) return;
        _character.ActiveSelf = !ScreenSize.TabletOrLess;
        if (_character.ActiveSelf) sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlide(_character));
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        if (_character is { ActiveSelf: true }) sequence.Insert(0, ReadyToUseAnimations.DoCharacterHorizontalSlideBack(_character, 0, CharacterLeaveTime));
    }

    void LoadAgain() => Load().Forget();
}
