/*
 * Fills the loading window with the next look from a list and marks the destination on the map. It
 * replaces the base class's fade-in with immediate visibility but keeps its fade-out.
 */
using engine.draw;
using engine.scene;
using engine.tweens;
using model.config;

namespace views.loader;

/// <summary>Shows the map in changing light, with a pin at the destination.</summary>
public sealed class CrossSceneLoaderWindow : CrossSceneLoaderWindowBase
{
    static readonly PerGame<int> LastParam = new(static () => -1);

    [Bound] Image _background, _icon;
    [Bound] List<CrossSceneLoaderParams> _params;
    [Bound] Dictionary<string, Node> _places;

    protected override void PrepareLinks()
    {
        base.PrepareLinks();
        // Starts at -1, so three looks come as 0, 1, 2, 0. The list needs at least one entry.
        LastParam.Value = (LastParam.Value + 1) % _params.Count;
        var look = _params[LastParam.Value];
        _background.Color = look.ColorTo;
        _background.LowerColor = look.ColorFrom;
        _icon.Sprite = look.Icon;
        // A destination without an entry or a pin changes nothing.
        if (_places.GetValueOrDefault(SystemController.LoaderController.PlaceOnMap)?.Find("pin") is { } pin) pin.ActiveSelf = true;
    }

    /// <summary>Already visible when the curtain opens.</summary>
    protected override void MakeShowAnimation(Sequence sequence) => CanvasGroup!.Alpha = 1;
}
