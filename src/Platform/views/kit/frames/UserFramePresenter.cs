using System.Globalization;
using engine.scene;
using engine.text;
using views.kit.flares;

namespace views.kit.frames;

/// <summary>A look of the frame around a player's portrait. Some show the player's skill, some shine.</summary>
public sealed class UserFramePresenter : Component
{
    /// <summary>The first level only shows as the frame itself, without a number.</summary>
    const int LowestShownLevel = 2, HighestShownLevel = 999;

    /// <summary>The badge with the level from the tower.</summary>
    [Bound] Node? _skill;

    [Bound] Label? _text;
    [Bound] List<UIFlare> _flares = [];

    /// <param name="add">Whether the player is just gaining this level.</param>
    public void SetCustomSkillLevel(int level, bool add)
    {
        if (_text == null) return;
        _skill?.ActiveSelf = level >= LowestShownLevel;
        _text.Text = add ? "+1" : Math.Min(level, HighestShownLevel).ToString(CultureInfo.InvariantCulture);
    }

    public void StartFlare()
    {
        foreach (var flare in _flares) flare.StartMoving();
    }
}
