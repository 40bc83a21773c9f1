using content;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using match3.control;
using views;

namespace cheats;

/// <summary>A line to write commands in, buttons for those that are used most, and all others explained.</summary>
public sealed class CheatWindowController : BaseViewCoreController
{
    [Bound] TextField _line;
    [Bound] Label _answer, _commands, _version;
    [Bound] Button _closeButton;

    /// <summary>The game is seen again at once when all went well.</summary>
    public async Task Run(string line)
    {
        _answer.Text = await CheatCommands.Run(line) ?? "";
        if (_answer.Text == "") Node.ActiveSelf = false;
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
        Explain("");
        _line.Focus();
    }

    protected override void OnDisable() => BlockBoard(false);

    /// <summary>All names, until the tester begins to write one: then what it is for.</summary>
    void Explain(string line)
    {
        string begun = line.Split(' ')[0];
        _commands.Text = begun == ""
            ? string.Join("   ", CheatCommands.All.Select(static cheat => cheat.Name).Order(StringComparer.Ordinal))
            : string.Join('\n', CheatCommands.All
                .Where(cheat => cheat.Name.StartsWith(begun, StringComparison.OrdinalIgnoreCase))
                .Select(static cheat => $"{cheat.Name} {cheat.Use}"));
    }

    /// <summary>A tap on the window is not meant for the board behind it.</summary>
    static void BlockBoard(bool isBlocked) =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.InputBlocked = isBlocked;
}
