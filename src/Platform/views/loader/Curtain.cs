using engine.animation.elements;
using engine.scene;
using engine.tasks;

namespace views.loader;

/// <summary>Closes over one scene and opens on the next. Closed, it lets nothing through.</summary>
public sealed class Curtain : BaseViewCoreController
{
    /// <summary>The first frames of a scene take longer than others; by then it moves smoothly.</summary>
    const int FramesOfNewScene = 2;

    public bool IsClosed { get; private set; }

    /// <summary>Ends when nothing behind it is seen.</summary>
    public async Task Close()
    {
        if (IsClosed) return;
        IsClosed = true;
        Node.ActiveSelf = true;
        await Play("close");
    }

    /// <summary>Ends when nothing of it is left.</summary>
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
