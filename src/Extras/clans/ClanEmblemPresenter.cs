/*
 * Shows one emblem cell whose tick is visible at scale 1 and hidden at 0; Setup sets that scale at
 * once, and Select animates later changes.
 */
using engine;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using views;

namespace clans;

/// <summary>An emblem that a clan can choose.</summary>
public sealed class ClanEmblemPresenter : BaseViewCoreController
{
    const float MarkTime = 0.3f;

    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Node _check;
    [Bound] Button _button;

    public string Emblem { get; private set; } = "";

    public void Setup(string emblem, bool isSelected, Action<ClanEmblemPresenter> selectAction)
    {
        Emblem = emblem;
        _emblemComponent.Init(emblem);
        _check.Scale = new(isSelected ? 1 : 0);
        // Each call adds another handler, so a second Setup would report one tap twice.
        _button.Clicked.Add(() => selectAction(this));
    }

    public void Select(bool isSelected)
    {
        // Stops a tick still moving from an earlier tap, which would compete for the same scale.
        Engine.Current.Tweens.Kill(_check);
        _check.TweenScale(isSelected ? 1 : 0, MarkTime).WithEase(isSelected ? Ease.OutBack : Ease.InBack);
    }
}
