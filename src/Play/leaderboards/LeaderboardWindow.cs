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
/// The base class of windows with other players. Shows a message while the server cannot be reached, and reloads when the connection is back.
/// </summary>
public abstract class LeaderboardWindow<T> : BaseUIController<T>
{
    const float CharacterLeaveTime = 0.3f;

    [Bound] Label _timerText;
    [Bound] Node _spinner;
    [Bound] OfflineNote _noInternetObject;

    /// <summary>A character next to the window, shown if the screen is wide enough.</summary>
    [Bound] Node? _character;

    /// <summary>Contains the other players. Hidden while the server cannot be reached.</summary>
    [field: Bound] protected Node Board { get; private set; } = null!;

    /// <summary>Whether the content has not loaded yet.</summary>
    protected bool IsLoading { get; private set; } = true;

    /// <summary>Whether the window shows that there is no connection.</summary>
    protected bool IsOffline => _noInternetObject.IsShown;

    /// <summary>Milliseconds, or null to hide the timer.</summary>
    protected abstract long? TimeLeft { get; }

    /// <summary>Text of the timer after the end.</summary>
    protected virtual string TimeOver => LocalizationManager.GetTranslation("tournament_window_result");

    /// <summary>Loads and shows the board. Called again whenever it may have changed.</summary>
    protected abstract Task ShowBoard();

    protected virtual void OnOffline() { }

    /// <summary>Reloads the board, for example after the connection was lost.</summary>
    protected async Task Load()
    {
        IsLoading = true;
        bool isOnline = await SystemController.ServerController.CheckInternetAsync();
        if (!UiActive()) return;
        _spinner.ActiveSelf = Board.ActiveSelf = isOnline;
        if (isOnline)
        {
            _noInternetObject.Hide();
            await ShowBoard();
            if (Exists) _spinner.ActiveSelf = false;
        }
        else
        {
            _noInternetObject.Show(Load);
            OnOffline();
        }
        IsLoading = false;
    }

    protected override void OnFirstFrame()
    {
        _timerText.CountDown(() => TimeLeft, () => TimeOver);
        Load().Forget();
    }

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
}
