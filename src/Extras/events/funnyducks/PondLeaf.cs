using System.Globalization;
using engine.draw;
using engine.scene;
using engine.text;
using engine.ui;
using engine.ui.controls;
using model.events.local;
using views;

namespace events.funnyducks;

/// <summary>A leaf on the way over the pond, with the number of its row. Its colour shows how good the prizes of that row are.</summary>
public sealed class PondLeaf : BaseViewCoreController
{
    const float FadeTime = 0.3f, PassedAlpha = 0.45f;

    [Bound] Image _leaf;
    [Bound] Label _number;
    [Bound] CanvasGroup _face;
    [Bound] Dictionary<FunnyDucksStepType, Sprite> _looks;

    /// <summary>Shown while the player is on this leaf, if it is one of the later rows.</summary>
    [Bound] Node _stars;
    [Bound] int _starsFrom = 5;

    int _row;

    /// <param name="explain">Lists what the ducks of the row may hide.</param>
    public void Init(int row, FunnyDucksStepType type, Action explain)
    {
        _row = row;
        _leaf.Sprite = _looks[type];
        _number.Text = (row + 1).ToString(CultureInfo.InvariantCulture);
        Node.Require<Button>().Clicked.Add(explain);
    }

    /// <param name="current">The player's current row.</param>
    public void Show(int current)
    {
        _face.TweenAlpha(_row < current ? PassedAlpha : 1, FadeTime);
        _stars.ActiveSelf = _row == current && _row >= _starsFrom;
    }
}
