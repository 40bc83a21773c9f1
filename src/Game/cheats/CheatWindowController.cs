using System.Collections;
using content;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using match3.control;
using views;

namespace cheats;

/// <summary>An input line for commands, buttons for the most common ones, and explanations of the others.</summary>
public sealed class CheatWindowController : BaseViewCoreController
{
    [Bound] TextField _line;
    [Bound] Label _answer, _commands, _version;
    [Bound] Button _closeButton;

    /// <summary>Runs a command. Closes the window first, so that pictures show the game, and opens it again after an error.</summary>
    public async Task Run(string line)
    {
        Node.ActiveSelf = false;
        if (await CheatCommands.Run(line) is not { } mistake || !Exists) return;
        Node.ActiveSelf = true;
        _answer.Text = mistake;
    }

    protected override void OnCreate()
    {
        _closeButton.Clicked.Add(() => Node.ActiveSelf = false);
        _line.Submitted.Add(line => Run(line).Forget());
        int content = SystemController.SystemModel.HardUpdateCondition.ContentVersion;
        _version.Text = $"{VersionOrigin.GetStringAppVersion()}, content {content}, update {SoftUpdateController.GetSoftUpdateVersion()}";
        _line.Changed.Add(Explain);
    }

    protected override void OnEnable()
    {
        BlockBoard(true);
        _line.SetText("", notify: false);
        _answer.Text = "";
        Explain("");
        Run(FocusLine());
    }

    protected override void OnDisable() => BlockBoard(false);

    /// <summary>Selects the line one frame later, when it is enabled.</summary>
    IEnumerator FocusLine()
    {
        yield return null;
        _line.Focus();
    }

    /// <summary>Lists all names, or explains the command that is being typed.</summary>
    void Explain(string line)
    {
        string begun = line.Split(' ')[0];
        _commands.Text = begun == ""
            ? string.Join("   ", CheatCommands.All.Select(static cheat => cheat.Name).Order(StringComparer.Ordinal))
            : string.Join('\n', CheatCommands.All
                .Where(cheat => cheat.Name.StartsWith(begun, StringComparison.OrdinalIgnoreCase))
                .Select(static cheat => $"{cheat.Name} {cheat.Use}"));
    }

    /// <summary>Prevents taps on the window from reaching the board behind it.</summary>
    static void BlockBoard(bool isBlocked) =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.InputBlocked = isBlocked;
}
