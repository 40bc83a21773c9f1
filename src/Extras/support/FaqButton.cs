using engine.scene;
using engine.ui.controls;
using views;

namespace support;

/// <summary>A button that opens a section of the help desk's questions.</summary>
public sealed class FaqButton : BaseViewCoreController
{
    [Bound] string _section = "";

    protected override void OnCreate() => Node.Require<Button>().Clicked.Add(() => SystemController.ExternalController.SupportDesk.ShowFaqSection(_section));
}
