using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui;
using level.panels;
using match3.model;
using model.config;
using model.tutorial;
using sound;
using views;
using BoosterType = model.content.boosters.TYPE;

namespace tutorial;

/// <summary>A dark screen with holes, a hand that shows an action, and a bubble that explains it.</summary>
public sealed partial class TutorialViewController : BaseViewCoreController, IPointerClick
{
    const float FadeTime = 0.2f, CellMargin = 6;

    /// <summary>Additional size of the hole around an element, for badges at its corners.</summary>
    const float BadgeRoom = 40;

    /// <summary>Distance between the bubble and the edges of the screen.</summary>
    const float EdgeMargin = 10;

    /// <summary>Distance between the bubble and the text below it that asks for a tap.</summary>
    const float TapDistance = 34;

    /// <summary>
    /// Smallest distances between the centre of a card and an edge of the screen: on the right, with room for its ribbon; on the left, without
    /// covering the goals.
    /// </summary>
    const float CardRoom = 196, GoalsRoom = 560;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] SoftHole _hole;
    [Bound] HandPresenter _hand;
    [Bound] Node _bubble, _tapToContinue;
    [Bound] Label _bubbleText;
    [Bound] BoosterHintPresenter _boosterHint;
    readonly List<Rect> _holes = [];
    Action? _tapped;

    /// <summary>Calls the action at the next tap anywhere on the screen.</summary>
    public void WaitForTap(Action tapped)
    {
        _tapped = tapped;
        _canvasGroup.TakesTaps = true;
        _tapToContinue.ActiveSelf = true;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        var tapped = _tapped;
        _tapped = null;
        tapped?.Invoke();
    }

    /// <summary>Returns the position of a cell in the world.</summary>
    public Vector2 GetPlace(int cell)
    {
        var position = GameFieldGeometricUtil.IndexToPosition(cell, false, false);
        return SystemController.ViewManager.GetSceneController<match3.control.GameFieldComponentController>()!.ToWorld(new Vector2(position.X, position.Y));
    }

    /// <summary>Lights up cells. Neighbours in a row or column share a hole, so that only the outer corners are rounded.</summary>
    public void OpenCells(IEnumerable<int> cells)
    {
        var lit = cells.Distinct().ToDictionary(
            static cell => GameFieldGeometricUtil.PositionToIndexedXY(GameFieldGeometricUtil.IndexToPosition(cell, false, false)), GetPlace);
        foreach (var first in lit.Keys)
        {
            var (right, bottom) = (FindEnd(first, Vector2.UnitX), FindEnd(first, Vector2.UnitY));
            bool startsRow = !lit.ContainsKey(first - Vector2.UnitX), startsColumn = !lit.ContainsKey(first - Vector2.UnitY);
            if (startsColumn && bottom != first) Open(first, bottom);
            if (startsRow && (right != first || startsColumn && bottom == first)) Open(first, right);
        }

        Vector2 FindEnd(Vector2 cell, Vector2 step) => lit.ContainsKey(cell + step) ? FindEnd(cell + step, step) : cell;

        void Open(Vector2 from, Vector2 to) =>
            OpenHole((lit[from] + lit[to]) / 2, Vector2.Abs(lit[to] - lit[from]) + new Vector2(GameFieldConfig.GAME_FIELD_CELL_SIZE + CellMargin));
    }

    /// <summary>Opens a hole that follows the element, which may still be moving.</summary>
    public void OpenHole(Node element)
    {
        var size = element.Size + new Vector2(BadgeRoom);
        var hole = OpenHole(element.ToWorld(element.Rect.Center), size * element.WorldScale);
        _guiHoles.Add((hole, element, new GuiHighlight { width = (int)size.X, height = (int)size.Y }));
    }

    /// <summary>Places a card at the right edge, or as close to it as possible without covering the holes. The goals on the left stay visible.</summary>
    public void PlaceBesideHoles(Node card)
    {
        const int step = 30;
        float edge = Screen.Size.X / 2, right = edge - CardRoom;
        int steps = (int)((2 * edge - CardRoom - GoalsRoom) / step);
        var places = Enumerable.Range(0, steps + 1).Select(i => new Vector2(right - i * step, 0));
        Rect[] parts = [.. card.Children.Where(static part => part.Get<Drawable>() != null)
            .Select(static part => new Rect(part.LocalPosition + part.Rect.Min * part.Scale, part.Size * part.Scale).Grow(CellMargin))];
        card.LocalPosition = places.MinBy(place => (GetHidden(place), right - place.X));

        // What extends past the card covers as much as the card itself.
        float GetHidden(Vector2 place) =>
            parts.Sum(part => _holes.Sum(hole => hole.Intersect(new Rect(place + part.Min, part.Size)) is var hidden ? hidden.Width * hidden.Height : 0));
    }

    /// <summary>Repeatedly moves from one place to another, or taps on a single one.</summary>
    public void ShowHand(int fromCell, int toCell)
    {
        var from = PointTo(fromCell);
        if (fromCell == toCell) _hand.ShowHand(from);
        else _hand.ShowHand(from, PointTo(toCell));

        PointerConfig PointTo(int cell) => new() { targetPosition = new Vector3(GetPlace(cell), 0) };
    }

    /// <param name="anchor">In world coordinates.</param>
    /// <param name="term">Text key; null for no bubble.</param>
    public void ShowBubble(Vector2 anchor, Vector2 offset, string? term)
    {
        if (term == null) return;
        _bubble.ActiveSelf = true;
        _bubbleText.Text = LocalizationManager.GetTranslation(term);
        Place(_bubble, anchor, offset);
        if (_tapToContinue.ActiveSelf) Place(_tapToContinue, _bubble.Position, new Vector2(0, -_bubble.Size.Y / 2 - TapDistance));
        SoundManager.Play(AudioClipType.speech_spawn, delay: 0.25f);
        _bubble.TweenScale(1, 0.3f).From(new Vector2(0.6f)).WithEase(Ease.OutBack);
    }

    /// <summary>Explains a booster below the panel with its button.</summary>
    /// <param name="button">Position in the world.</param>
    public void ShowBoosterHint(BoosterType booster, Vector2 button)
    {
        _boosterHint.ShowHintForBooster(booster, 0.2f);
        // Moves from an element at the side of the screen to the corner below, where the hint covers nothing.
        Place(_boosterHint.Node, button, new Vector2(0, -Screen.Height));
    }

    /// <summary>Fades out and removes itself.</summary>
    public void Close(float seconds)
    {
        _tapped = null;
        GiveBack();
        if (_speech.BubbleShown) _speech.HideBubble().Forget();
        else if (_bubble.ActiveSelf) SoundManager.Play(AudioClipType.speech_break, delay: 0.3f);
        _canvasGroup.TakesTaps = false;
        _canvasGroup.TweenAlpha(0, seconds).OnComplete(Node.Destroy);
    }

    protected override void OnCreate()
    {
        _hole.Node.ActiveSelf = _hand.Node.ActiveSelf = _bubble.ActiveSelf = _tapToContinue.ActiveSelf = false;
        _arrow.Node.ActiveSelf = _speech.Node.ActiveSelf = false;
        _darkest = _darkness.Color.A;
        _boosterHint.HideHint();
        _canvasGroup.TakesTaps = false;
        _canvasGroup.Alpha = 0;
        _canvasGroup.TweenAlpha(1, FadeTime);
    }

    /// <summary>Moves a bubble, and keeps it within the screen.</summary>
    void Place(Node bubble, Vector2 anchor, Vector2 offset)
    {
        var room = Screen.Size / 2 - new Vector2(EdgeMargin);
        bubble.LocalPosition = Vector2.Clamp(Node.ToLocal(anchor) + offset, bubble.Pivot * bubble.Size - room, room - (Vector2.One - bubble.Pivot) * bubble.Size);
    }

    SoftHole OpenHole(Vector2 place, Vector2 size)
    {
        var hole = _hole.Node.Clone(_hole.Node.Parent);
        hole.ActiveSelf = true;
        hole.Size = size / Node.WorldScale;
        hole.Position = place;
        _holes.Add(new Rect(hole.LocalPosition - hole.Size / 2, hole.Size));
        return hole.Require<SoftHole>();
    }
}
