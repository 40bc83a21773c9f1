using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.animation.elements;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using sound;
using views;
using views.colors;
using views.kit.bubbles;
using views.kit.recipes;
using views.resources;

namespace world.territories;

/// <summary>A territory on the map, with its picture and progress, or a lock.</summary>
public sealed class TerritoryCard : BaseViewCoreController, IPointerDown, IPointerUp, IPointerClick
{
    /// <summary>Scale of the current territory, and of one that was just unlocked.</summary>
    public const float SelectedSize = 1.07f;

    const int MostLoads = 5;
    const float PressTime = 0.15f, OpenStart = 0.9f, OpenTime = 0.5f;

    /// <summary>Additional height of the picture of a restored territory, which needs no room for a button.</summary>
    const float CompletedGrowth = 90;

    [Bound] Image _img, _frame, _checkMark, _blackout;
    [Bound] Node _resizeElement, _loader, _flare, _postcard, _caption;
    [Bound] Label _title, _number, _progressText;
    [Bound] ClipPlayer _lock;
    [Bound] Slider _progress;
    [Bound] ColorableWindow _colorableWindow;
    [Bound] TextBubblePresenter _lockedCardTooltip;
    [Bound] CanvasGroup _goButton;

    /// <summary>Whether it is a place without tasks, which is not unlocked step by step.</summary>
    [Bound] bool _isLevelCap;

    CachedResource<Sprite>? _spriteOperation;
    CardStatus _cardStatus;
    int _numberVal;
    Action<TerritoryCard>? _action;
    Tween? _bouncing;

    /// <summary>Whether it is the territory that the player is currently restoring.</summary>
    public bool Current { get; private set; }

    /// <summary>The node that grows in the middle of the map, and shrinks at the sides.</summary>
    public Node ResizableElement => _resizeElement;

    public Node Lock => _lock.Node;

    /// <summary>The colour of the number on the card. Three colours alternate.</summary>
    ColorCode NumberColor => (_numberVal % 3) switch { 1 => ColorCode.Pink, 2 => ColorCode.Purple, _ => ColorCode.VoviraPink };

    public void Init(string spriteName, string text, int number, CardStatus cardStatus, (int Completed, int Total) progress, Action<TerritoryCard> onClick)
    {
        (_numberVal, _cardStatus, _action) = (number, cardStatus, onClick);
        Current = cardStatus == CardStatus.InProcess;
        _title.Text = text;
        _number.Text = LocalizationManager.GetTranslation("territory_number").Replace("{0}", number.ToString(CultureInfo.InvariantCulture));
        _progress.Value = (float)progress.Completed / Math.Max(progress.Total, 1);
        _progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{progress.Completed}/{progress.Total}");
        SetVisual(cardStatus);
        LoadPicture(spriteName).Forget();
    }

    /// <summary>Shows that it is unlocked, but has not been visited.</summary>
    public void SetReadyToOpen()
    {
        _cardStatus = CardStatus.New;
        (_flare.ActiveSelf, _blackout.Node.ActiveSelf, Lock.ActiveSelf) = (true, false, false);
        _goButton.Alpha = 1;
        _colorableWindow.SetColor(NumberColor);
    }

    /// <summary>Opens the lock and adds the colours.</summary>
    public Sequence Open()
    {
        _cardStatus = CardStatus.New;
        var (frame, lockedLook) = (_frame.Node, _frame.Sprite);
        var locked = frame.Clone(frame.Parent).Require<Image>();
        locked.Node.SiblingIndex = frame.SiblingIndex + 1;
        _colorableWindow.SetColor(NumberColor);
        locked.Sprite = lockedLook;
        return new Sequence().WithTarget(this)
            .Append(Lock.PunchScale(new Vector2(0.15f), 1, vibrato: 4))
            .InsertCall(0, () =>
            {
                _lock.Play("animation");
                SoundManager.Play(AudioClipType.reward_riser);
            })
            .InsertCall(OpenStart, () => _flare.ActiveSelf = true)
            .Insert(OpenStart, _resizeElement.TweenScale(SelectedSize, OpenTime))
            .Insert(OpenStart, _goButton.Node.TweenScale(1, OpenTime).From(Vector2.Zero).WithEase(Ease.OutBack))
            .Insert(OpenStart, _goButton.TweenAlpha(1, OpenTime))
            .Insert(OpenStart, _blackout.TweenAlpha(0, OpenTime))
            .Insert(OpenStart, locked.TweenAlpha(0, OpenTime));
    }

    public void ShakeLock()
    {
        Engine.Current.Tweens.Kill(Lock);
        Lock.Angle = 0;
        Lock.PunchAngle(15, 1, vibrato: 7);
    }

    public void ShowLockedCardTooltip(string tooltipText)
    {
        _lockedCardTooltip.Init(tooltipText, autoHide: true);
        _lockedCardTooltip.Show();
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (_cardStatus != CardStatus.Locked && _bouncing is not { IsActive: true }) Node.TweenScale(0.925f, PressTime);
    }

    /// <summary>Also called when the player starts to drag the map.</summary>
    public void OnPointerUp(PointerEvent pointer)
    {
        if (_cardStatus == CardStatus.Locked || _bouncing is { IsActive: true }) return;
        Engine.Current.Tweens.Kill(Node);
        _bouncing = pointer.IsDragging
            ? Node.TweenScale(1, PressTime)
            : ReadyToUseAnimations.DoBounceInSequence(Node, new Vector2(1.1f), Vector2.One, PressTime, 0.1f);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0 && CanvasGroup.AllowsInteraction(Node)) _action?.Invoke(this);
    }

    protected override void OnDestroy() => SystemController.ResourceManager.ReleaseCachedResource(_spriteOperation);

    /// <summary>Tries several times. If the picture cannot be loaded, the loading animation stays.</summary>
    async Task LoadPicture(string spriteName)
    {
        for (int i = 0; i < MostLoads && Exists; i++)
        {
            _spriteOperation = SystemController.ResourceManager.LoadCachedResource<Sprite>(spriteName);
            ShowLoader(!_spriteOperation.Task.IsCompleted);
            await _spriteOperation.Task;
            if (!Exists) return;
            if (_spriteOperation.Result() is { } sprite)
            {
                _img.Sprite = sprite;
                ShowLoader(false);
                return;
            }
            SystemController.ResourceManager.ReleaseCachedResource(_spriteOperation);
            _spriteOperation = null;
            ShowLoader(true);
        }
    }

    /// <summary>Replaces the lock by a loading animation.</summary>
    void ShowLoader(bool isLoading) => (_loader.ActiveSelf, Lock.ActiveSelf) = (isLoading, !isLoading && _blackout.Node.ActiveSelf);

    void SetVisual(CardStatus status)
    {
        if (status == CardStatus.Completed)
        {
            _checkMark.Alpha = 1;
            _postcard.Size += new Vector2(0, CompletedGrowth);
            _caption.AnchoredPosition -= new Vector2(0, CompletedGrowth);
        }
        _progress.Node.ActiveSelf = status == CardStatus.InProcess && !_isLevelCap;
        _blackout.Node.ActiveSelf = status == CardStatus.Locked && !_isLevelCap;
        _colorableWindow.SetColor(status == CardStatus.Locked && !_isLevelCap ? ColorCode.Orange : NumberColor);
    }
}
