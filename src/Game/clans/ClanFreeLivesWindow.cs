/*
 * Lets the player choose among sent lives and take them one by one. PrepareLinks draws the empty
 * window at once and starts Fill, which brings the senders; Select marks them up to the free room,
 * and Take claims the marked ones. ShowLives redraws everything from _senders and _selected, so it
 * has to follow each change of either.
 */
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level;
using model.config;
using model.user;
using server;
using views;
using views.kit.bubbles;

namespace clans;

/// <summary>The lives that members of the clan have sent. The player takes as many as he has room for.</summary>
public sealed class ClanFreeLivesWindow : BaseUIController
{
    const LifeDataType Pool = LifeDataType.Default;

    [Bound] Label _lives, _totalLives;
    [Bound] ClanButton _takeButton;
    [Bound] ListView _list;
    [Bound] Button _closeButton;
    [Bound] TextBubblePresenter _hintBubble;
    [Bound] Node _spinner, _helpText;
    readonly HashSet<ClanPlayerModel> _selected = [];
    List<ClanPlayerModel> _senders = [];

    static ClansController Clans => SystemController.GameController.ClansController;
    static AdditionalLivesData Lives => SystemController.User.additionalLives;
    /// <summary>
    /// With at most 5 lives and 3 at hand, 2 can still be taken.
    /// </summary>
    static int Room => Lives.GetMaxLivesCount(Pool) - Lives.GetLifeData(Pool).Value;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, false, withHide: ThisWindow));
        _takeButton.Button.Clicked.Add(() => Take().Forget());
        _hintBubble.Init(autoHide: true);
        _helpText.ActiveSelf = false;
        ShowLives();
        Fill().Forget();
    }

    async Task Fill()
    {
        // A life that its sender has sent twice stands there twice.
        var senders = await ServerController.RequestController.ClansRequestController.GetLivesUsers() ?? [];
        // The window may have been left during the request; its controls are then not touched.
        if (!UiActive()) return;
        _senders = senders;
        // Has to come before ShowLives, which shows the help text for an empty list only once the
        // spinner is off.
        _spinner.ActiveSelf = false;
        ShowLives();
    }

    void ShowLives()
    {
        _lives.Text = $"{Lives.GetLifeData(Pool).Value}/{Lives.GetMaxLivesCount(Pool)}";
        _totalLives.Text = $"{_senders.Count}";
        _helpText.ActiveSelf = _senders.Count == 0 && !_spinner.ActiveSelf;
        _takeButton.Button.Interactable = _selected.Count > 0;
        _list.Show<ClanFreeLivePresenter>(_senders.Count, (row, index) => row.Init(_senders[index], _selected.Contains(_senders[index]), () => Select(_senders[index])));
    }

    void Select(ClanPlayerModel sender)
    {
        // Remove returns true for a marked sender, so a second tap clears the mark and skips the
        // check for room. With room for 2 and 2 marked, a third tap shows the hint instead.
        if (!_selected.Remove(sender))
        {
            if (_selected.Count >= Room)
            {
                _hintBubble.Show();
                return;
            }
            _selected.Add(sender);
        }
        ShowLives();
    }

    /// <summary>Each life counts as soon as the server has handed it over, whatever becomes of the next one.</summary>
    async Task Take()
    {
        LocalLock = true;
        _takeButton.ShowSpinner();
        // Walks a copy, because the loop takes entries out of the set.
        foreach (var sender in _selected.ToArray())
        {
            // The room is read again before each life. The first refusal ends the loop, and
            // senders not yet reached stay marked.
            if (Room == 0 || !await Clans.TakeLive(sender.Id)) break;
            Lives.Add(Pool, 1, RewardSource.NONE);
            _selected.Remove(sender);
            _senders.Remove(sender);
        }
        // Comes before the test for the window, so lives already taken are saved even if it was
        // closed meanwhile.
        SystemController.GameController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
        if (!Exists) return;
        LocalLock = false;
        _takeButton.HideSpinner();
        ShowLives();
    }
}
