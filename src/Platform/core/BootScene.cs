using engine.draw;
using engine.scene;
using engine.ui;

namespace core;

/// <summary>Everything that exists before any content: the camera of the world and the canvases, from back to front.</summary>
public sealed class BootScene
{
    /// <summary>The culling layer of the interface, which is hidden during cut-scenes.</summary>
    public const string InterfaceLayer = "UI";

    public BootScene(Node root)
    {
        Root = root;
        WorldCamera = new Node("WorldCamera", root).Add<Camera>();
        Match3Canvas = AddCanvas("Match3Canvas", 0);
        MainCanvas = AddCanvas("MainCanvas", 1);
        MainCanvas.Node.Add(new CullingLayer { Name = InterfaceLayer });
        LoaderCanvas = AddCanvas("LoaderCanvas", 0);
        LoaderCanvas.Layer = "Loader";
        SafeArea = Fill("SafeArea", MainCanvas.Node);
        Match3SafeArea = Fill("SafeArea", Match3Canvas.Node);
    }

    /// <summary>The parent node of all scenes.</summary>
    public Node Root { get; }

    public Camera WorldCamera { get; }
    public Canvas MainCanvas { get; }
    public Canvas Match3Canvas { get; }

    /// <summary>For the loading screen and everything above it.</summary>
    public Canvas LoaderCanvas { get; }

    public Node SafeArea { get; }
    public Node Match3SafeArea { get; }

    Canvas AddCanvas(string name, int order)
    {
        var canvas = new Node(name, Root).Add(new Canvas { Order = order });
        canvas.Camera = WorldCamera;
        return canvas;
    }

    static Node Fill(string name, Node parent)
    {
        var node = new Node(name, parent);
        node.Fill();
        return node;
    }
}
