/*
 * Builds a digging window from the event's state: buried pictures, a grid of cells above them and
 * a shelf with one picture per object. A tap goes to Dig, which asks the event controller to open
 * the point, waits for the cell's animation and hands a collected object to Take for its flight.
 * _digging and _isLeaving are shared by the overlapping digs, so that TryOpenChest finishes the
 * stage only when the flights are over. PrepareLinks has to set _dig before Build and
 * ShowPickaxes, which rely on it.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using level;
using model.config;
using rewards;
using sound;
using tutorial;
using views;
using views.texts;

namespace events.treasureera;

/// <summary>The digging ground. Found objects are shown on a shelf next to it, and the field's chest opens when the shelf is full.</summary>
public sealed class TreasureEraMainWindowController : BaseUIController
{
    /// <summary>
    /// Largest caps the cell size on small fields. FirstBoard is the height of the top shelf board
    /// and ShelfRow the step down to the next, so boards lie at 158, 8 and -142. Unknown is the
    /// opacity of an object not yet found.
    /// </summary>
    const float Largest = 132, FlyTime = 0.6f, GlowTime = 0.45f, ShelfWidth = 230, ShelfRow = 150, FirstBoard = 158, Unknown = 0.28f, Rim = 36;

    /// <summary>Distance by which an object is smaller than its cells, so that the earth covers it completely.</summary>
    const float Hidden = 14;

    [Bound] Button _closeButton, _infoButton, _playButton;
    [Bound] Label _timerText, _pickaxes, _stage, _text;

    /// <summary>Objects in the ground are drawn below the earth.</summary>
    [Bound] Node _ground, _finds, _cells, _shelf;

    [Bound] TreasureEraCell _cellPrefab;
    [Bound] Image _findPrefab;
    [Bound] EventPrize _prize;

    /// <summary>Pictures of objects by their size in cells, such as 2x1.</summary>
    [Bound] KeySpritesProvider _pictures;

    /// <summary>
    /// Keyed by the element number that TryOpenPoint reports. Build adds found and unfound objects
    /// alike, because Take looks them up without a check.
    /// </summary>
    readonly Dictionary<int, (Node Find, Image Place)> _known = [];
    TreasureEraEventController? _dig;
    bool _isLeaving;
    /// <summary>
    /// Digs whose animation or flight still runs. They may overlap, so a flag would not do.
    /// </summary>
    int _digging;

    /// <summary>
    /// A missing controller fails the pattern as well, so the window is outdated both without an
    /// event and after it has gone.
    /// </summary>
    public override bool IsOutdated => _dig is not { HasGone: false };

    public override AudioClipType GetSoundOnopen() => AudioClipType.rock_scrape_2;

    /// <summary>Opens the field's chest if the player left before the last object had reached the shelf.</summary>
    public override async Task Show()
    {
        await base.Show();
        TryOpenChest().Forget();
    }

    protected override void PrepareLinks()
    {
        // The countdown reads _dig at each call, so it can be set up before the field is assigned
        // below.
        _timerText.CountDown(() => _dig?.GetRemainingTime());
        _closeButton.Clicked.Add(Close);
        _infoButton.Clicked.Add(() => HelpWindowController.Open(Window.TreasureEraHelpWindow, ThisWindow));
        _playButton.Clicked.Add(Play);
        _dig = Features.Find<TreasureEraEventController>();
        // The buttons are already wired here, so the window can still be closed when there is no
        // event.
        if (_dig is not { } dig) return;
        _stage.Text = string.Format(
            CultureInfo.InvariantCulture, LocalizationManager.GetTranslation("treasure_era_field"), dig.Data.CurrentStage + 1, dig.Proto.Stages.Count);
        _prize.Init(dig.Stage.StageReward);
        Build(dig);
        ShowPickaxes();
    }

    protected override void OnUpdate()
    {
        // ShowPickaxes hides the play button once time is up, which makes this condition false
        // again, so the labels are refreshed once and not on each frame. Without a controller the
        // comparison with null is false.
        if (_dig?.GetRemainingTime() <= 0 && _playButton.Node.ActiveSelf) ShowPickaxes();
    }

    void Build(TreasureEraEventController dig)
    {
        int columns = dig.Field.Length, rows = dig.Field[0].Length;
        // The tighter direction decides, so cells stay square: 6 columns and 5 rows in an area of
        // 900x600 allow 150 and 120, which gives 120.
        float size = Math.Min(Math.Min(_cells.Size.X / columns, _cells.Size.Y / rows), Largest);
        _ground.Size = new Vector2(columns, rows) * size + new Vector2(Rim);
        // Turns cell coordinates, counted from the top left, into an offset from the centre with y
        // upwards. In a 6x5 field with cells of 120, the middle of the first cell (0.5, 0.5) lands
        // at (-300, 240).
        Vector2 GetPlace(float x, float y) => new((x - columns / 2f) * size, (rows / 2f - y) * size);

        foreach (var (i, (element, place)) in dig.ElementsOnField.Index())
        {
            var picture = _pictures[$"{place.Width}x{place.Height}"];
            var find = _findPrefab.Node.Clone(_finds);
            find.AnchoredPosition = GetPlace(place.X + place.Width / 2f, place.Y + place.Height / 2f);
            find.Size = new Vector2(place.Width, place.Height) * size - new Vector2(Hidden);
            find.Require<Image>().Sprite = picture;

            var known = _findPrefab.Node.Clone(_shelf).Require<Image>();
            known.Sprite = picture;
            // One factor for both sides keeps the proportions, and 32 of each row stay free. A 2x1
            // object gets min(115, 118) and becomes 230x115.
            known.Node.Size = new Vector2(place.Width, place.Height) * Math.Min(ShelfWidth / place.Width, (ShelfRow - 32) / place.Height);
            // Every object has its own shelf board, from top to bottom.
            known.Node.AnchoredPosition = new Vector2(0, FirstBoard - i * ShelfRow + known.Node.Size.Y / 2);
            bool isFound = dig.IsElementCollected(element);
            known.Color = isFound ? Color.White : Color.Black.WithAlpha(Unknown);
            // A found object is shown on the shelf only, so reopening the window does not put it
            // back into the ground.
            find.ActiveSelf = !isFound;
            _known[element] = (find, known);
        }
        for (int x = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++)
            {
                var cell = _cellPrefab.Node.Clone(_cells).Require<TreasureEraCell>();
                cell.Node.AnchoredPosition = GetPlace(x + 0.5f, y + 0.5f);
                cell.Node.Scale = new Vector2(size / cell.Node.Size.X);
                cell.Init(dig.IsOpened(x, y));
                // The handler runs long after the loops. Without these copies, each tap would use
                // the final values of x and y, which lie outside the field.
                var (column, row) = (x, y);
                cell.Tapped += () => Dig(cell, column, row).Forget();
            }
        }
    }

    async Task Dig(TreasureEraCell cell, int x, int y)
    {
        if (_isLeaving || _dig is not { } dig || dig.IsOpened(x, y)) return;
        if (!dig.TryOpenPoint(x, y, out int element))
        {
            // A refused tap returns before _digging is raised, so it cannot hold back the chest.
            cell.Refuse();
            _playButton.Node.PunchScale(new Vector2(0.12f), GlowTime, vibrato: 2);
            return;
        }
        // Raised before the first await, so that another dig ending meanwhile leaves the chest
        // closed.
        _digging++;
        ShowPickaxes();
        cell.Node.MoveToFront();
        await cell.Dig().Done;
        // The window may have been destroyed during the animation. An object of several cells
        // stays in the ground until the controller counts it as collected.
        if (Exists && element >= 0 && dig.IsElementCollected(element)) await Take(element);
        // Lowered only after the flight, so the last of several overlapping digs is the one that
        // gets past the check in TryOpenChest.
        _digging--;
        await TryOpenChest();
    }

    /// <summary>Opens the field's chest when the last object has arrived on the shelf.</summary>
    async Task TryOpenChest()
    {
        if (!UiActive() || _digging > 0 || _isLeaving || _dig is not { } dig || !dig.IsFieldCollected()) return;
        // Set before the await: from here on further digs, the play button and repeated calls of
        // this method do nothing.
        _isLeaving = true;
        await _prize.Node.PunchAngle(10, GlowTime, vibrato: 8).Done;
        dig.TryFinishStage();
    }

    /// <summary>Lifts the object out of the ground and moves it to its place on the shelf.</summary>
    async Task Take(int element)
    {
        var (find, place) = _known[element];
        SoundManager.Play(AudioClipType.mg_deductive_right1);
        // Under the window's own node the object is drawn above cells and shelf, and its position
        // shares the coordinates of the goal computed below.
        find.SetParent(Node);
        find.MoveToFront();
        var (goal, scale) = (Node.ToLocal(place.Node.Position), place.Node.Size.X / find.Size.X);
        // The punch fills the first 0.45, then flight and scaling run together until 1.05. The
        // curve's inner points lie above start and goal, which makes the path an arc.
        await new Sequence().WithTarget(find)
            .Insert(0, find.PunchScale(new Vector2(0.3f), GlowTime, vibrato: 2))
            .Insert(GlowTime,
                find.Follow(start => TweenPath.Bezier(start, goal, start + new Vector2(0, 200), goal + new Vector2(0, 160)), FlyTime).WithEase(Ease.InOutQuad))
            .Insert(GlowTime, find.TweenScale(scale, FlyTime)).Done;
        if (!Exists) return;
        SoundManager.Play(AudioClipType.GoalScore);
        find.ActiveSelf = false;
        place.Color = Color.White;
        place.Node.PunchScale(new Vector2(0.2f), GlowTime, vibrato: 2);
    }

    void ShowPickaxes()
    {
        // Callers reach this only with a controller: after the null checks in PrepareLinks and
        // Dig, or after a remaining time was read in OnUpdate.
        int left = _dig!.PickaxesLeft;
        _pickaxes.Text = left.ToString(CultureInfo.InvariantCulture);
        // Remaining pickaxes come first, so the text still invites to dig when time is up. Only
        // with none left does the time choose the text.
        _text.Text = LocalizationManager.GetTranslation(
            left > 0 ? "treasure_era_dig" : _dig.GetRemainingTime() > 0 ? "treasure_era_no_pickaxes" : "treasure_era_over");
        _playButton.Node.ActiveSelf = _dig.GetRemainingTime() > 0;
    }

    void Play()
    {
        if (!_isLeaving) Features.Get<StartPlayController>().TryStartUsualLevel().Forget();
    }
}
