/*
 * Lists the lives sent by clan members and lets the player take several at once. Fill loads the
 * senders after the first frame, and ShowLives redraws the counts, button and rows from _senders,
 * _selected and the player's own lives, so it has to follow a change of them. Select toggles a
 * sender, and Take claims the selected lives one by one, then removes the claimed ones from both
 * collections. If a life is refused, Take calls Fill to load the list again.
 */
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using level;
using model.config;
using model.content;
using model.user;
using profile;
using rewards;
using server;
using views;
using views.kit.bubbles;
using views.kit.frames;

namespace clans;

/// <summary>The lives sent by members of the clan. The player takes as many as they have room for.</summary>
public sealed class ClanFreeLivesWindow : BaseUIController
{
    const LifeDataType Pool = LifeDataType.Default;

    [Bound] Label _lives, _totalLives;
    [Bound] ClanButton _takeButton;
    [Bound] ListView _list;
    [Bound] Button _closeButton;
    [Bound] TextBubblePresenter _hintBubble;
    [Bound] Node _spinner, _helpText;
    [Bound] OfflineNote _offlineNote;

    /// <summary>The player's own picture.</summary>
    [Bound] ProfileFramePresenter _framePresenter;

    [Bound] ProfileTextPresenter _textPresenter;

    /// <summary>Shows how many were added.</summary>
    [Bound] FastRewardsController _fastRewards;

    [Bound] RewardItemPresenter _fastRewardPrefab;
    readonly HashSet<ClanPlayerModel> _selected = [];
    List<ClanPlayerModel> _senders = [];

    static ClansController Clans => Features.Get<ClansController>();
    static AdditionalLivesData Lives => SystemController.User.additionalLives;
    /// <summary>
    /// Free places for lives, worked out anew at each read: with 3 of 5 lives it is 2.
    /// </summary>
    static int Room => Lives.GetMaxLivesCount(Pool) - Lives.GetLifeData(Pool).Value;

    protected override void PrepareLinks()
    {
        _closeButton.Clicked.Add(() => SystemController.ViewManager.Show<LivesRestoreWindowController, bool>(
            Window.LivesRestore, false, ClosedCallbackReceiver, withHide: ThisWindow));
        _takeButton.Button.Clicked.Add(() => Take().Forget());
        _hintBubble.Init(autoHide: true);
        _helpText.ActiveSelf = false;
        ShowOwner();
        ShowLives();
    }

    protected override void OnFirstFrame() => Fill().Forget();

    async Task Fill()
    {
        await ServerController.RequestController.ClansRequestController.Unanswered.Repeat();
        // A sender can appear several times.
        var senders = await ServerController.RequestController.ClansRequestController.GetLivesUsers();
        // Players who are no longer in the clan get no answer either. They first read why, and then return to where they came from.
        if (senders == null) await Clans.CheckClan(withNotification: true, ThisWindow);
        if (!UiActive()) return;
        // The spinner and the note have to be set before ShowLives, which reads both to decide on
        // the help text.
        _spinner.ActiveSelf = false;
        if (senders == null) _offlineNote.Show(Fill);
        else _offlineNote.Hide();
        _selected.Clear();
        _senders = senders ?? [];
        ShowLives();
    }

    void ShowLives()
    {
        _lives.Text = $"{Lives.GetLifeData(Pool).Value}/{Lives.GetMaxLivesCount(Pool)}";
        _totalLives.Text = $"{_senders.Count}";
        // An empty list counts as a result only once loading has ended and an answer has arrived.
        _helpText.ActiveSelf = _senders.Count == 0 && !_spinner.ActiveSelf && !_offlineNote.IsShown;
        _takeButton.Button.Interactable = _selected.Count > 0;
        _takeButton.ShowCount(_selected.Count);
        _list.Show<ClanFreeLivePresenter>(
            _senders.Count, (row, index) => row.Init(_senders[index], _selected.Contains(_senders[index]), () => Select(_senders[index], row.Node)));
    }

    void ShowOwner()
    {
        var profile = SystemController.User.userProfile;
        var frame = profile.GetUserFrame();
        _framePresenter.ChangeFrame(frame);
        _framePresenter.ChangeSkillLevel(SystemController.User.newEvents.SkillLevel);
        _framePresenter.ProfileImage.Sprite = SystemController.ResourceManager.GetSpritePlayerIconByName(profile.userImage ?? "", ResourceGroup.profile_icons);
        _textPresenter.SetText(OwnName.Of(profile));
        _textPresenter.ChangeTextStyle(frame);
    }

    void Select(ClanPlayerModel sender, Node row)
    {
        // Removing comes first, so a selected sender can be deselected even when no room is left.
        // With room for 2, a third selection only shows the hint.
        if (!_selected.Remove(sender))
        {
            if (_selected.Count >= Room)
            {
                _hintBubble.ShowAt(row);
                return;
            }
            _selected.Add(sender);
        }
        ShowLives();
        // ShowLives has just drawn the final tick; AnimateSelection sets the old one again and
        // plays the change.
        _list.GetRow(_senders.IndexOf(sender))?.Require<ClanFreeLivePresenter>().AnimateSelection(_selected.Contains(sender));
    }

    /// <summary>Adds each life as soon as the server has confirmed it, even if the next one fails.</summary>
    async Task Take()
    {
        LocalLock = true;
        _takeButton.ShowSpinner();
        List<ClanPlayerModel> taken = [];
        // True means taken, false refused and null no connection. It stays true if the loop ends
        // for lack of room, so neither a message nor a reload follows.
        bool? isTaken = true;
        // Works on a copy, since _selected may change during the awaits, and adding to a set while
        // it is enumerated makes the loop throw.
        foreach (var sender in _selected.ToArray())
        {
            if (Room == 0) break;
            isTaken = await Clans.TakeLive(sender.Id);
            if (isTaken != true) break;
            taken.Add(sender);
        }
        // Has to run before the taken senders are removed, because ShowTaken finds their rows by
        // their index in _senders.
        if (Exists && taken.Count > 0) await ShowTaken(taken);
        // If 3 are selected and the connection fails at the second, 1 is removed here and 2 stay
        // selected.
        _selected.ExceptWith(taken);
        _senders.RemoveAll(taken.Contains);
        if (!Exists) return;
        LocalLock = false;
        _takeButton.HideSpinner();
        ShowLives();
        if (isTaken == null) ShowNoInternet();
        // The life has already been taken on another computer, for example.
        else if (isTaken == false) await Fill();
    }

    Task ShowTaken(List<ClanPlayerModel> taken)
    {
        var lives = new OnlyVisualRewardItem { type = RewardType.life, Value = taken.Count, rewardSpriteType = RewardSpriteType.Outline };
        _fastRewards.Init(new RewardModel { id = "ClanFreeLives", rewards = [lives] }, _fastRewardPrefab);
        _fastRewards.Rise().Forget();
        foreach (var sender in taken) _list.GetRow(_senders.IndexOf(sender))?.Require<ClanFreeLivePresenter>().Vanish();
        // Waits only for the rows to vanish; the reward animation runs on by itself.
        return Wait.Seconds(ClanFreeLivePresenter.VanishTime);
    }
}
