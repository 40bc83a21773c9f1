/*
 * Drives a running level by reporting pointer events to the engine's input instead of changing the
 * board itself. OnUpdate checks that nothing blocks input and counts the updates at rest, then
 * hands the field to Play, which chooses a single action. Tap and Drag turn that action into a
 * press, a movement and a release. Open is a separate entry that starts the game on a given level
 * text; it does not add a bot.
 */
using System.Numerics;
using core;
using engine;
using engine.content;
using engine.input;
using engine.scene;
using level.panels;
using match3.control;
using match3.model;
using match3.rules;
using match3.rules.search;
using model.config;
using BoosterType = model.content.boosters.TYPE;

namespace samples;

/// <summary>
/// Plays the level on the screen with the pointer, like a player: the most valuable move whenever the board rests, and the actions that a tutorial
/// requires.
/// </summary>
public class LevelBot : Component
{
    /// <summary>
    /// Counts updates in a row in which the board could take a move. It returns to zero when the
    /// board is busy and after each move, but keeps its value while characters talk.
    /// </summary>
    int _restedFrames;

    /// <summary>Number of frames between two moves.</summary>
    public int Rest { get; init; } = 30;

    /// <summary>Whether the level never ends.</summary>
    public bool IsTireless { get; init; }

    /// <summary>Raised with the start and end of each pointer movement, in screen units.</summary>
    public event Action<Vector2, Vector2>? Moved;

    static Engine Engine => Engine.Current;

    /// <summary>Starts the game with a custom level, for a player who is not saved.</summary>
    /// <param name="level">The text of a level file.</param>
    public static void Open(Engine engine, IContentCatalogue content, string level)
    {
        // The new temporary folder holds the level file and also becomes the data folder. Both
        // settings must be in place before Start is called.
        string folder = Directory.CreateTempSubdirectory("quillmere-bot").FullName, file = Path.Combine(folder, "level.json");
        File.WriteAllText(file, level);
        engine.Application.DataFolder = folder;
        engine.Application.Arguments = ["-testlevel", file];
        CoreApplication.Start(engine, content).Play();
    }

    static GameFieldComponentController? Field => BaseController.SystemController?.ViewManager.GetSceneController<GameFieldComponentController>();

    static bool IsSomebodyTalking => BaseController.SystemController?.ViewManager.IsShowing(Window.CharactersDialog) == true;

    protected override void OnUpdate()
    {
        if (IsSomebodyTalking)
        {
            // The bot lets characters talk, but only briefly.
            if (Engine.Clock.Frame % 60 == 0) Drag(engine.draw.Screen.Size / 2, engine.draw.Screen.Size / 2);
            return;
        }
        // A match proves that the system controller exists, because Field is read through it; the
        // checks after it may therefore use it without a null test.
        if (Field is not { Exists: true, LogicController: { Status: GameStatus.PLAY } control } field
            || BaseController.SystemController.ViewManager.IsShowingAnyWindow || !control.FieldIsStatic() || control.IsInputIgnored())
        {
            _restedFrames = 0;
            return;
        }
        // With Rest = 2, the first two updates at rest are just counted and the third one plays.
        if (++_restedFrames <= Rest) return;
        _restedFrames = 0;
        // Tops up before the move is played, so that the level does not run out: a count of 2
        // triggers it, a count of 3 does not.
        if (IsTireless && control.LogicCore.MovesCount < 3) control.CheatMovesCount(50);
        Play(field);
    }

    /// <summary>Called whenever the board has come to rest.</summary>
    protected virtual void Play(GameFieldComponentController field)
    {
        var core = field.LogicController.LogicCore;
        var step = field.TutorialStep;
        if (step is { system: true }) return;
        // The shaker panel comes before the tutorial branches, since its button has to be pressed
        // whatever other step is current.
        if (Engine.Root.FindActive("Match3ShakerPanel")?.FindActive("continueButton") is { } shake)
        {
            Tap(shake.Position);
            return;
        }
        // The first matching branch wins. Steps that need no particular target get a tap in the
        // middle of the screen, then come booster buttons, then the first listed cell. Without a
        // step, the search for a move decides.
        if (step is { soft: true } or { helper: true } || step is { tutorialMechanic: not LevelData.Mechanics.COLOR })
            Drag(engine.draw.Screen.Size / 2, engine.draw.Screen.Size / 2);
        else if (step is { boosterId: not BoosterType.NONE and var booster }) Tap(GetButton(booster));
        else if (step?.boosterIndexes is { } cells) Tap(GetPlace(field, cells[0]));
        else if (FindMove(core, step) is { } move) Drag(ToScreen(GetPlace(field, move.From)), ToScreen(GetPlace(field, move.To)));
    }

    /// <summary>
    /// Drops the moves that the tutorial step forbids before comparing values, so a better but
    /// forbidden move cannot win. Among equal values the first one found is taken.
    /// </summary>
    static PossibleMoveResult? FindMove(GameFieldLogicCore core, GameFieldTutorialStepData? step) =>
        PossibleMovesSearcher.Search(core, activateByTapOnly: true).Where(move => InputController.CheckTutorialStep(step, move.From, move.To))
            .MaxBy(static move => move.Value);

    static Vector2 GetButton(BoosterType booster) =>
        BaseController.SystemController.ViewManager.Get<Match3BoostersPanelController>(UiPanel.Match3BoostersPanel)!.GetBoosterButtonCoords(booster);

    static Vector2 GetPlace(GameFieldComponentController field, int cell)
    {
        var place = GameFieldGeometricUtil.IndexToPosition(cell, false, false);
        return field.ToWorld(new Vector2(place.X, place.Y));
    }

    static Vector2 ToScreen(Vector2 place) => BaseController.SystemController.CameraManager.MainCamera.WorldToScreen(place);

    /// <summary>
    /// Takes a world position and converts it, whereas Drag expects screen units. A tap is a drag
    /// whose two ends are equal.
    /// </summary>
    void Tap(Vector2 place) => Drag(ToScreen(place), ToScreen(place));

    void Drag(Vector2 from, Vector2 to)
    {
        Moved?.Invoke(from, to);
        Report(InputKind.Move, from);
        Report(InputKind.Down, from);
        // The press is reported at once; the coroutine reports the movement and the release after
        // one yield each, so the three do not arrive together.
        Run(Finish());

        System.Collections.IEnumerator Finish()
        {
            yield return null;
            Report(InputKind.Move, to);
            yield return null;
            Report(InputKind.Up, to);
        }
    }

    static void Report(InputKind kind, Vector2 place) => Engine.Input.Report(new InputEvent(kind, place));
}
