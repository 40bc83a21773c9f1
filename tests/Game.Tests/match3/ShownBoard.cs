/*
 * Stands in for both the view and the screen of a board and writes the calls down as text. Create
 * builds one object that serves both interfaces: calls to IGameFieldView arrive in Invoke, while
 * some of those to IGameFieldScreen are recorded by explicit methods. Both go through Add into one
 * list, so their order relative to each other is kept.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using match3.control;
using match3.model;
using match3.view;
using match3.view.effects;

namespace tests.match3;

/// <summary>A board whose views only record their calls, such as "UpdateCake(3, 2, 0.1)".</summary>
public class ShownBoard : DispatchProxy, IGameFieldScreen
{
    /// <summary>
    /// Calls made while a board is set up; leaving them out keeps the list empty until a test acts.
    /// </summary>
    static readonly string[] Unheard = [nameof(IGameFieldView.Build), nameof(IGameFieldView.SetTimeController), nameof(IGameFieldView.SetMainThread)];

    public List<string> Calls { get; } = [];

    VFXController? IGameFieldScreen.VfxController => null;

    public static (IGameFieldView View, ShownBoard Memory) Create()
    {
        var view = Create<IGameFieldView, ShownBoard>();
        return (view, (ShownBoard)(object)view);
    }

    void IGameFieldScreen.UpdateCellBackground(int index, float delay, GameFieldTileBackgroundController.TYPE type) => Add("ground", [index, delay, type]);
    void IGameFieldScreen.DestroyFence(int index, GameFieldGeometricUtil.Direction direction, float delay) => Add("fence", [index, direction, delay]);
    void IGameFieldScreen.BuildBackgrounds(IReadOnlyList<GameFieldCellData?> cells, IReadOnlyList<GameFieldChipData?> chips, GameFieldFenceData fences,
        bool hasRuneGoal, int bushGroupCount) { }
    void IGameFieldScreen.InvokeCheckTutorialNextStep() { }
    void IGameFieldScreen.NoteWin() { }
    void IGameFieldScreen.ShowWinSplashWindow(Action onClose, Action onSkip) { }
    void IGameFieldScreen.SeeOff(float duration) { }
    void IGameFieldScreen.WinGame() { }
    Task IGameFieldScreen.LoseGame(float delay) => Task.CompletedTask;
    Task IGameFieldScreen.Restart() => Task.CompletedTask;

    protected override object? Invoke(MethodInfo? method, object?[]? args)
    {
        if (method!.ReturnType == typeof(IEnumerator)) return AddWhenStarted(method.Name, args!);
        if (!Unheard.Contains(method.Name)) Add(method.Name, args!);
        return null;
    }

    /// <summary>
    /// The body of an iterator runs at the first MoveNext, so an animation that is created but
    /// never started leaves no record.
    /// </summary>
    IEnumerator AddWhenStarted(string name, object?[] arguments)
    {
        Add(name, arguments);
        yield break;
    }

    /// <summary>
    /// Arguments become text at once, so later changes to a list do not alter the record. Floats
    /// are rounded to three places, 0.6666667 to 0.667, and lists are written in brackets with
    /// spaces between the items.
    /// </summary>
    void Add(string name, object?[] arguments) => Calls.Add($"{name}({string.Join(", ", arguments.Select(static argument => argument switch
    {
        float number => Math.Round(number, 3).ToString(CultureInfo.InvariantCulture),
        IEnumerable list => $"[{string.Join(' ', list.Cast<object>())}]",
        _ => $"{argument}",
    }))})");
}
