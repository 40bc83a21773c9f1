using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views.kit.bubbles;

namespace events.tournament;

/// <summary>Shows the value of the next level, by the number of consecutive wins. A mark moves from the step that the player last saw.</summary>
public sealed class TournamentWindowMultiplicator : Component
{
    const float Delay = 0.75f, TimePerStep = 0.5f;

    [Bound] List<Node> _steps;

    /// <summary>Marks the current step.</summary>
    [Bound] Node _movingElement;

    [Bound] Button _showBubbleButton;
    [Bound] TextBubblePresenter _bubble;

    /// <summary>Glows at the highest step.</summary>
    [Bound] Node _vfx;

    int _index;

    /// <summary>Raised when the player asks for an explanation.</summary>
    public event Action? PanelClicked;

    public void Init(int index, IReadOnlyList<int> multiplicators)
    {
        foreach (var (i, step) in _steps.Index())
        {
            step.ActiveSelf = i < multiplicators.Count;
            if (step.ActiveSelf) step.Find("text")!.Require<Label>().Text = string.Create(CultureInfo.InvariantCulture, $"x{multiplicators[i]}");
        }
        _index = index;
        _movingElement.Position = FindPlace(index);
        CheckAndEnableVfx();
    }

    /// <param name="multiplicator">The factor for this step.</param>
    public void ShowProgress(double delay, int index, int multiplicator)
    {
        string tooltip = LocalizationManager.GetTranslation("tournament_mod_multiplier_tooltip");
        _bubble.Init(tooltip.Replace("{0}", multiplicator.ToString(CultureInfo.InvariantCulture)), autoHide: true);
        if (index == _index) return;
        float duration = Math.Abs(index - _index) * TimePerStep;
        _index = index;
        if (!IsLast) _vfx.ActiveSelf = false;
        // The strip may still be moving into the window.
        new Sequence().WithTarget(this).InsertCall(delay + Delay, () =>
            _movingElement.TweenLocal(_movingElement.Parent!.ToLocal(FindPlace(index)), duration).OnComplete(CheckAndEnableVfx));
    }

    protected override void OnCreate() => _showBubbleButton.Clicked.Add(() =>
    {
        _bubble.Show();
        PanelClicked.Tell();
    });

    bool IsLast => _index == _steps.Count - 1;

    Vector2 FindPlace(int index) => _steps[Math.Clamp(index, 0, _steps.Count - 1)].Position;

    void CheckAndEnableVfx() => _vfx.ActiveSelf = IsLast;
}
