/*
 * Writes numbers from the rules over the board as text labels, in the modes that the test switches
 * choose. Draw runs in every frame: it sets the label count to zero, lets Write pick what to show,
 * and hides the labels that are left over. The Write methods read the controller and its
 * LogicCore, and pass each text to Add, which takes the next label from a pool that grows when it
 * runs out. While a replay file is loaded, only the status and the time are shown.
 */
using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.scene;
using engine.text;
using match3.model;
using match3.rules;
using static match3.rules.GameFieldDelays;

namespace match3.control;

/// <summary>Draws the state of the rules over the board, for testers.</summary>
public sealed class GameFieldDebugOverlay : Component
{
    readonly record struct Style(float Size, Color Color);

    static readonly Style
        Time = new(24, new Color(1, 0.2f, 0)), FallCounter = new(36, new Color(0, 0.7f, 0)), FallPrediction = new(36, new Color(1, 0, 0.8f)),
        ValueStatic = new(24, Color.Black), ValueUpdating = new(24, new Color(1, 0, 0.8f));

    [Bound] Label _label;
    /// <summary>
    /// Labels are reused between frames and stay in this list. The first _count of them are in use
    /// in the current frame.
    /// </summary>
    readonly List<Label> _labels = [];
    int _count;

    static bool IsReplay => GameRecords.Controller.ReplayFile != null;

    static bool IsOn => IsReplay || TestSwitches.Current.DrawStateMachine || TestSwitches.Current.DrawRuntimeData
        || TestSwitches.Current.DrawFall || TestSwitches.Current.DrawPropellers || TestSwitches.Current.DrawFieldValue
        || TestSwitches.Current.testLevelURL != null;

    /// <summary>Redraws the numbers. Called in every frame.</summary>
    public void Draw(GameFieldLogicController control)
    {
        _count = 0;
        if (IsOn) Write(control);
        // Hides what the last frame used and this one did not: with 10 labels in the pool and 7
        // written now, indexes 7 to 9 are switched off. If the overlay is off, _count is 0 and the
        // whole pool is hidden.
        for (int i = _count; i < _labels.Count; i++) _labels[i].Node.ActiveSelf = false;
    }

    void Write(GameFieldLogicController control)
    {
        bool drawsStates = TestSwitches.Current.DrawStateMachine, drawsFall = TestSwitches.Current.DrawFall;
        // The negative x puts this text left of the board. At a time scale of 0.33 or less the
        // time gets a second decimal, because it then changes too slowly for one.
        if (IsReplay || drawsStates || drawsFall || TestSwitches.Current.DebugMode)
            Add(-2, 1.2f, Time,
                $"{control.Status}\n{control.GamefieldTime.ToString(GameFieldConfig.TimeScale > 0.33f ? "F1" : "F2", CultureInfo.InvariantCulture)}s");
        if (IsReplay) return;
        if (TestSwitches.Current.DrawPropellers && IsRunning(control))
            foreach (var (cell, rockets) in control.LogicCore.GetRocketTargets()) Add(cell, 0.3f, 0.3f, FallPrediction, $"x{rockets}");
        // One mode at a time, since their texts would overlap in the cells. Falls go before
        // values, values before states, and states before generators.
        if (drawsFall) WriteFalls(control);
        else if (TestSwitches.Current.DrawFieldValue) WriteValues(control);
        else if (drawsStates) WriteStates(control);
        else if (TestSwitches.Current.DrawRuntimeData) WriteGenerators(control);
    }

    void WriteFalls(GameFieldLogicController control)
    {
        if (!IsRunning(control)) return;
        foreach (var (cell, step, prediction) in control.LogicCore.GetFallInfo())
        {
            Add(cell, 0.2f, 0.2f, FallCounter, $"{step}");
            Add(cell, 0.6f, 0.6f, FallPrediction, $"{prediction}");
        }
    }

    void WriteValues(GameFieldLogicController control)
    {
        // StartCore copies this switch only when an attempt starts, so it is set again here in
        // case a tester turns it on during the level.
        control.LogicCore.Settings.DrawFieldValue = true;
        var style = control.FieldIsStatic() ? ValueStatic : ValueUpdating;
        for (int cell = 0; cell < control.CellTargetValues.Count; cell++)
            if (control.CellTargetValues[cell] is not 0 and var value) Add(cell, 0.3f, 0.3f, style, $"{value}");
    }

    void WriteStates(GameFieldLogicController control)
    {
        if (!IsRunning(control)) return;
        // The slice needs a state name of at least two characters. The remainders keep the columns
        // narrow, so a time of 123.4 is shown as 23.40. The last row is the time left, held at 0
        // once it has passed.
        foreach (var (cell, state, fork, time, until, type) in control.LogicCore.GetAllDelays())
            Add(cell, 0.02f, 0.02f, new Style(20, GetColor(type)),
                string.Create(
                    CultureInfo.InvariantCulture, $"{state[..2]}{fork % 100,4}\n{time % 100,6:F2}s\n+{Math.Max(until - control.GamefieldTime, 0):F2}s"));
    }

    void WriteGenerators(GameFieldLogicController control)
    {
        Add(-2.3f, 0.5f, Time,
            string.Create(CultureInfo.InvariantCulture, $"{control.GamefieldTime:F1}s\nRUNTIME\n{control.LogicCore.GetRuntimeAdjustment()}"));
        // One row per colour, 0.15 of a cell apart: colour 1 is at 0.02, colour 3 at 0.32, and
        // colours from 5 up share the row at 0.62.
        foreach (var (cell, colors) in control.LogicCore.GetRuntimeGeneratorData())
            foreach (var (color, weight, count) in colors)
                Add(cell, 0.02f, 0.02f + 0.15f * Math.Min(color - 1, 4), new Style(16, GetColor(color)),
                    string.Create(CultureInfo.InvariantCulture, $"{weight,3}: {count,3}"));
    }

    static bool IsRunning(GameFieldLogicController control) => control.Status is GameStatus.PLAY or GameStatus.MT;

    static Color GetColor(DelayType type) => type switch
    {
        DelayType.EXIT => new Color(0, 0.8f, 0.5f),
        DelayType.FALL => new Color(0, 0.3f, 0.8f),
        DelayType.PATH => new Color(0, 0.8f, 1),
        DelayType.BOUNCE => new Color(1, 0.7f, 0),
        DelayType.TARGET => new Color(0.9f, 0, 0.9f),
        DelayType.MATCH => Color.White,
        DelayType.SWAP => new Color(0.85f, 0, 0),
        DelayType.HARD => new Color(0.6f, 0, 0),
        _ => new Color(0, 0.4f, 0),
    };

    static Color GetColor(uint pieces) => pieces switch
    {
        1 => new Color(0, 1, 0),
        2 => new Color(1, 0, 0),
        3 => new Color(0, 0, 1),
        4 => new Color(1, 0.92f, 0.016f),
        _ => new Color(1, 0, 1),
    };

    /// <summary>
    /// Cells are numbered row by row, so the remainder is the column and the quotient the row. With
    /// a width of 9, cell 20 is column 2, row 2.
    /// </summary>
    void Add(int cell, float x, float y, Style style, string text) =>
        Add(cell % GameFieldConfig.FieldWidth + x, cell / GameFieldConfig.FieldWidth + y, style, text);

    /// <param name="x">In cells, from the upper left corner of the board.</param>
    void Add(float x, float y, Style style, string text)
    {
        if (_count == _labels.Count) _labels.Add(_label.Node.Clone(Node).Require<Label>());
        var label = _labels[_count++];
        label.Node.ActiveSelf = true;
        // Rows count downwards but the node's y axis points up, hence the minus.
        label.Node.LocalPosition = new Vector2(x, -y) * GameFieldConfig.GAME_FIELD_CELL_SIZE;
        (label.Text, label.Size, label.Color) = (text, style.Size, style.Color);
    }
}
