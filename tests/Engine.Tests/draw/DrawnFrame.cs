using System.Numerics;
using engine;
using engine.draw;
using engine.scene;

namespace tests.draw;

/// <summary>An engine with a camera, whose frames are stored for inspection instead of shown.</summary>
sealed class DrawnFrame : IGraphics, IDisposable
{
    public static readonly Texture Atlas = new("atlas", 100, 100, static () => new byte[40000]);

    public DrawnFrame()
    {
        Engine.Renderer.Graphics = this;
        Camera = new Node("Camera", Engine.Root).Add<Camera>();
    }

    public Engine Engine { get; } = new();
    public Camera Camera { get; }
    public DrawList List { get; private set; } = null!;

    /// <summary>Whether the textures of new parts are not loaded yet.</summary>
    public bool IsLoading { get; set; }

    /// <summary>Colours of the quads in drawing order, as the letters that they represent.</summary>
    public string Order
    {
        get
        {
            Engine.Step();
            var order = "";
            var vertices = List.Vertices;
            foreach (ushort index in List.Indices)
                if (order.Length == 0 || order[^1] != (char)(vertices[index].Color & 255)) order += (char)(vertices[index].Color & 255);
            return order;
        }
    }

    public Box Add(string name, Node? parent = null, string layer = "Default", int order = 0, float z = 0)
    {
        var node = new Node(name, parent ?? Engine.Root) { Z = z, Size = new Vector2(100) };
        return node.Add(new Box { SortingLayer = layer, SortingOrder = order });
    }

    public void Draw(DrawList list) => List = list;
    public bool Load(DrawList list) => !IsLoading || list.Vertices.IsEmpty;
    public byte[] Read(RenderTexture picture) => [];
    public void Dispose() => Engine.Dispose();
}

/// <summary>A square whose colour represents the first letter of its node's name.</summary>
sealed class Box : Drawable
{
    protected override void Draw(DrawList list)
    {
        var rect = Node.Rect;
        Vertex corner = new() { Color = 0xff000000 | Node.Name[0] };
        Span<Vertex> corners = [corner, corner, corner, corner];
        (corners[0].Position, corners[0].Uv) = (rect.Min, new Vector2(0, 1));
        (corners[1].Position, corners[1].Uv) = (new Vector2(rect.Left, rect.Top), Vector2.Zero);
        (corners[2].Position, corners[2].Uv) = (rect.Max, new Vector2(1, 0));
        (corners[3].Position, corners[3].Uv) = (new Vector2(rect.Right, rect.Bottom), Vector2.One);
        list.AddQuads(corners, DrawnFrame.Atlas);
    }
}
