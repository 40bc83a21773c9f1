using engine.animation.elements;
using engine.scene;
using engine.tasks;

namespace views.loader;

/// <summary>Closes over one scene and opens to show the next. It blocks taps while it is closed.</summary>
public sealed class Curtain : BaseViewCoreController
{
    /// <summary>The first frames of a scene are slow; the curtain waits so that it moves smoothly.</summary>
    const int FramesOfNewScene = 2;

    public bool IsClosed { get; private set; }

    /// <summary>Completes when everything behind it is hidden.</summary>
    public async Task Close()
    {
        if (IsClosed) return;
        IsClosed = true;
        Node.ActiveSelf = true;
        await Play("close");
    }

    /// <summary>Completes when it has disappeared.</summary>
    public async Task Open()
    {
        if (!IsClosed) return;
        for (int i = 0; i < FramesOfNewScene; i++) await Wait.NextFrame();
        await Play("open");
        Node.ActiveSelf = false;
        IsClosed = false;
    }

    async Task Play(string clip)
    {
        var player = Node.Require<ClipPlayer>();
        player.Play(clip);
        await Wait.While(() => Exists && player.IsPlaying);
    }
}
