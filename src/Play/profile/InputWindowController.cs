/*
 * Runs the window in which the player enters a name. Show fills the field, and each change then
 * updates the button, its flare and the hint bubble. Confirming goes through OkClick and closing
 * through OnClose; both set _isDone, so that the window is left once, and end in LeaveWindow.
 * There a tutorial name may get its number, and either the next window opens or the receiver is
 * told.
 */
using System.Globalization;
using analytics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.user;
using tutorial;
using views;
using views.kit.bubbles;
using views.kit.flares;

namespace profile;

/// <summary>Lets the player type the name that others see. In a tutorial, a random number is added to the nickname if the player keeps it.</summary>
public sealed class InputWindowController : BaseUIController, ITutorialWindowTarget, ITutorialActionWindow
{
    /// <summary>Seconds for which the name remains visible after the player confirms it with the keyboard.</summary>
    const float CloseDelay = 0.5f;

    readonly UserProfileEnterNameController _enterNameController = new();
    [Bound] TextField _text;
    [Bound] Label _typedText;
    [Bound] CanvasGroup _textCanvasGroup;
    [Bound] Button _okButton, _closeButton;
    [Bound] HintPresenter _hintBubble;
    [Bound] UIFlare _buttonFlare;
    /// <summary>
    /// Length after the last change, to recognise when text gets shorter.
    /// </summary>
    int _textLength;
    /// <summary>
    /// _isTutorOpen makes LeaveWindow add the number, _dontCheckTutor ends the search for a
    /// tutorial in OnUpdate, and _isDone blocks a second confirmation or close.
    /// </summary>
    bool _isTutorOpen, _dontCheckTutor, _isDone;

    /// <summary>The window that opens when this one closes.</summary>
    Window _openOnClose;

    static UserProfile Profile => SystemController.User.userProfile;

    public override Task Show()
    {
        Report("show");
        string name = OwnName.Of(Profile);
        _text.SetText(name, notify: false);
        // The text was set without notifying, so the button, flare and stored length are brought
        // up to date by hand.
        OnValueChanged(name);
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    public Node? GetTutorialElement(string elementName)
    {
        if (elementName != "input") return elementName == "content" ? Node : null;
        // Lets the field ignore the canvas groups above it while the tutorial points at it.
        // Selecting the field undoes this.
        _textCanvasGroup.IgnoreParents = true;
        return _text.Node;
    }

    /// <summary>
    /// Once the input step is reached, the profile window is queued to follow this one, unless the
    /// avatar tutorial is already completed.
    /// </summary>
    public Task CustomTutorialAction(string parameter)
    {
        if (parameter != "AfterInputSelected") return Task.CompletedTask;
        Features.Get<TutorialController>().SetInputActive(true);
        if (Features.Get<ProfileController>().AvatarWinTutorialCompleted()) return Task.CompletedTask;
        _openOnClose = Window.FBProfile;
        Features.Get<ProfileController>().NeedRandomAvatar = true;
        return Task.CompletedTask;
    }

    protected override void PrepareLinks()
    {
        _text.Check = OnValidateInput;
        _text.Changed.Add(OnValueChanged);
        _text.Focused.Add(OnTextFieldSelect);
        _text.Submitted.Add(_ => OkClick(CloseDelay).Forget());
        _okButton.Clicked.Add(() => OkClick(0).Forget());
        _closeButton.Clicked.Add(OnClose);
        _isTutorOpen = TutorialController.IsTutorialActive;
        _closeButton.Node.ActiveSelf = !_isTutorOpen;
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        sequence.InsertCall(1, () => _buttonFlare.StartMoving());
    }

    /// <summary>
    /// Catches a tutorial that becomes active after PrepareLinks. It acts only once: otherwise it
    /// would set _isTutorOpen again during the closing delay, after OkClick had cleared it for a
    /// name of the player's own.
    /// </summary>
    protected override void OnUpdate()
    {
        if (_dontCheckTutor || !TutorialController.IsTutorialActive) return;
        _dontCheckTutor = _isTutorOpen = true;
        _closeButton.Node.ActiveSelf = false;
    }

    static void Report(string action) => Report(action, Profile.userName ?? "");
    static void Report(string action, string value) => StatisticController.SendActionsEvent("change_name", action, value);

    /// <summary>
    /// Returns the typed character if no fault is found, otherwise '\0' while the bubble shows the
    /// reason.
    /// </summary>
    char OnValidateInput(string text, int index, char added)
    {
        if (UserProfileEnterNameController.FindFault(_typedText.Font, text, added) is not { } fault)
        {
            if (_hintBubble.Shown) _hintBubble.Hide(force: true);
            return added;
        }
        _hintBubble.SetText(LocalizationManager.GetTranslation(fault));
        if (!_hintBubble.Shown) _hintBubble.Show();
        return '\0';
    }

    void OnValueChanged(string text)
    {
        // Deleting something takes back the hint about a refused character.
        if (text.Length < _textLength && _hintBubble.Shown) _hintBubble.Hide(force: true);
        _textLength = text.Length;
        _okButton.Interactable = text != "";
        if (text == "") _buttonFlare.StopMoving();
        else if (!_buttonFlare.IsMoving) _buttonFlare.StartMoving();
    }

    void OnTextFieldSelect()
    {
        _textCanvasGroup.IgnoreParents = false;
        TriggerCustomEvent("inputSelected");
        Run(UserProfileEnterNameController.ReplaceOldName(_text));
    }

    /// <summary>
    /// Blank input empties the field and keeps the window open. Any other name is applied before
    /// the delay.
    /// </summary>
    async Task OkClick(float delayBeforeClose)
    {
        if (_isDone) return;
        Report("confirm", _text.Text);
        string name = _text.Text.Trim();
        if (name == "")
        {
            _text.Text = "";
            return;
        }
        // The nickname is not a name of the player's own.
        if (name == LocalizationManager.GetTranslation("player_unnamed")) name = UserProfile.DEFAULT_USER_NAME;
        // A name of the player's own needs no number. With the default name the flag stays, and
        // LeaveWindow applies a numbered one afterwards.
        if (name != UserProfile.DEFAULT_USER_NAME) _isTutorOpen = false;
        Apply(name);
        // Set before the wait, so a second confirmation during the half second returns at the
        // first check.
        _isDone = LocalLock = true;
        if (delayBeforeClose > 0) await Wait.Seconds(delayBeforeClose);
        LeaveWindow();
    }

    /// <summary>
    /// During a tutorial the window can only be left by confirming a name.
    /// </summary>
    void OnClose()
    {
        if (_isDone || TutorialController.IsTutorialActive) return;
        _isDone = true;
        Report("close");
        LeaveWindow();
    }

    void Apply(string name)
    {
        _enterNameController.EnterName(name);
        Report("approve", name);
    }

    void LeaveWindow()
    {
        // The name is read from the profile after OkClick has applied it. Ann, for example, could
        // become Ann42.
        if (_isTutorOpen) Apply(OwnName.Of(Profile) + Chance.Play.Next(10, 100).ToString(CultureInfo.InvariantCulture));
        // The next window takes over the callback receiver, so it is not told here.
        if (_openOnClose != Window.Empty) SystemController.ViewManager.Show(_openOnClose, ClosedCallbackReceiver, withHide: Window.InputWindow);
        else
        {
            TellReceiver();
            // Does nothing if the receiver has replaced this window.
            Close();
        }
    }
}
