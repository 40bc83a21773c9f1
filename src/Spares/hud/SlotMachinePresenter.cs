using engine.draw;
using engine.scene;
using engine.tweens;

namespace spares.hud;

/// <summary>The parts of a reel of pictures. The view that contains the reel spins it.</summary>
public sealed class SlotMachinePresenter : Component
{
    /// <summary>The strip that moves, with all pictures.</summary>
    [field: Bound] public Node Container { get; private set; } = null!;

    /// <summary>The pictures that pass by between the current and the last one.</summary>
    [field: Bound] public List<Image> Images { get; private set; } = null!;

    /// <summary>Visible before a spin.</summary>
    [field: Bound] public Image CurrentImage { get; private set; } = null!;

    /// <summary>Visible after a spin.</summary>
    [field: Bound] public Image LastImage { get; private set; } = null!;

    /// <summary>The latest spin.</summary>
    public Sequence? Animation { get; set; }
}
