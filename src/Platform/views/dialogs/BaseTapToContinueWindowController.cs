using model.config;

namespace views.dialogs;

/// <summary>Covers everything and waits for a tap. Its argument determines what follows, and receives the task of the window's hiding.</summary>
public abstract class BaseTapToContinueWindowController : BaseUIController<Func<Task, Task>>
{
    protected Func<Task, Task>? OnCloseAction { get; private set; }

    public override AudioClipType GetSoundOnopen() => AudioClipType.None;
    public override AudioClipType GetSoundClose() => AudioClipType.None;

    protected override void HandleArguments(Func<Task, Task>? closeAction) => OnCloseAction = closeAction;
}
