using engine.scene;
using engine.tasks;
using engine.ui.controls;
using views;

namespace cheats;

/// <summary>A button in the testers' window that runs a command.</summary>
public sealed class CheatButton : BaseViewCoreController
{
    [Bound] string _command = "";

    protected override void OnCreate() => Node.Require<Button>().Clicked.Add(() => Node.GetAbove<CheatWindowController>()!.Run(_command).Forget());
}
