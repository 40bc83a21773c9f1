using System.Globalization;
using engine.scene;
using engine.text;
using model.events.local;
using rewards;
using views;

namespace events.treasurehunt;

/// <summary>An island with its chest: open, current or locked.</summary>
public sealed class TreasureHuntMainWindowItemPresenter : BaseViewCoreController
{
    [Bound] Node _lightCircle, _checkmark, _lock, _opened, _lineObject, _greenCircle, _blueCircle;
    [Bound] Label _stepText;
    [Bound] EventPrize _present;

    /// <summary>Position for the guide.</summary>
    [field: Bound] public Node Perch { get; private set; } = null!;

    /// <summary>Raised with the number of the tapped chest.</summary>
    public event Action<int>? Tapped;

    /// <param name="rise">Height difference to the next island.</param>
    public void Init(int index, int currentStep, TreasureHuntEventStepModel model, float rise, bool isLast)
    {
        bool isPassed = index < currentStep, isCurrent = index == currentStep;
        (_opened.ActiveSelf, _checkmark.ActiveSelf, _greenCircle.ActiveSelf, _blueCircle.ActiveSelf) = (isPassed, isPassed, isPassed, !isPassed);
        (_lightCircle.ActiveSelf, _lock.ActiveSelf) = (isCurrent, !isPassed && !isCurrent);
        _present.Init(isPassed ? null : model.rewardModel);
        _present.Tapped += () => Tapped?.Invoke(index + 1);
        _lineObject.ActiveSelf = !isLast;
        _lineObject.Angle = MathF.Atan2(rise, Node.Size.X) * 180 / MathF.PI;
        _stepText.Text = (index + 1).ToString(CultureInfo.InvariantCulture);
    }
}
