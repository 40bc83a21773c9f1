using System.Numerics;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.content;
using views;

namespace battlepass;

/// <summary>A column of the track: a step between its free and its premium reward.</summary>
public class BattlePassProgressStepController : BaseViewCoreController
{
    const float PopTime = 0.3f;

    /// <summary>Seconds between the button of the premium reward and that of the free one.</summary>
    const float BetweenButtons = 0.3f;

    [Bound] BattlePassStepIcon _middleIcon;
    [Bound] BattlePassItem _freeItem;
    [Bound] PremiumBattlePassItem _premiumItem;

    /// <summary>The completed part of the way.</summary>
    [Bound] Node _passedWay;

    [Bound] CanvasGroup _canvasGroup;
    Sequence? _buttonSequence;

    public int Index { get; private set; }

    protected bool IsLit { get; private set; }

    /// <summary>Whether the number of a new step lights up together with its buttons.</summary>
    protected virtual bool LightsByItself => true;

    /// <summary>Whether the column is in use. Others are reused for the next visible step.</summary>
    public bool IsShown => Node.ActiveSelf;

    public BattlePassStepIcon Star => _middleIcon;
    public BattlePassItem FreeItem => _freeItem;
    public PremiumBattlePassItem PremiumItem => _premiumItem;

    /// <param name="isPassed">Whether the player has reached the step.</param>
    public void Init(int index, BattlePassStepModel step, bool isPassed, Action<BattlePassRewardBubbleParams> setBubble)
    {
        Index = index;
        _freeItem.Init(index, step, setBubble);
        _premiumItem.Init(index, step, setBubble);
        LightUp(isPassed);
    }

    public void ShowInstantly()
    {
        Node.ActiveSelf = true;
        Node.Scale = Vector2.One;
        _canvasGroup.Alpha = 1;
    }

    public void ShowAnimated()
    {
        ShowInstantly();
        _canvasGroup.TweenAlpha(1, 0.1f).From(0);
        Node.TweenScale(1, PopTime).From(new Vector2(0.6f)).WithEase(Ease.OutBack);
    }

    public void HideInstantly()
    {
        SkipButtonSequence();
        Node.ActiveSelf = false;
    }

    /// <summary>Lights up the number of a step that was just reached, and shows its buttons.</summary>
    public void ShowNewButtons(float delay)
    {
        LightUp(isPassed: false);
        _buttonSequence = new Sequence().WithTarget(Node);
        if (LightsByItself) _buttonSequence.InsertCall(delay, Reach).Insert(delay, _middleIcon.Node.PunchScale(new Vector2(0.35f), 0.4f, vibrato: 2));
        _premiumItem.AnimateClaimButtonAppear(_buttonSequence, delay);
        _freeItem.AnimateClaimButtonAppear(_buttonSequence, delay + (_premiumItem.IsTakeAvailable ? BetweenButtons : 0));
    }

    public void SkipButtonSequence() => _buttonSequence?.Kill(complete: true);

    /// <summary>Called when the completed part of the way reaches the step.</summary>
    protected void Reach() => LightUp(isPassed: true);

    void LightUp(bool isPassed)
    {
        IsLit = isPassed;
        _middleIcon.Init(Index, isPassed);
        _passedWay.ActiveSelf = isPassed;
    }
}
