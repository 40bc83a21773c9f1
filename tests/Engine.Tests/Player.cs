/*
 * Drives an engine as a user would: the camera turns world positions into screen positions, these
 * go to the engine as input events, and a frame follows, so a test can check the effect when the
 * call returns. The constructor creates the camera that the pointer methods need. Disposing the
 * player disposes its engine.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.input;
using engine.scene;

namespace tests;

/// <summary>A running engine with a camera at the world's origin, and a player with one finger. Positions are in world coordinates.</summary>
sealed class Player : IDisposable
{
    public Engine Engine { get; } = new();
    public Camera Camera { get; }

    public Player() => Camera = new Node("Camera", Engine.Root).Add<Camera>();

    public void Dispose() => Engine.Dispose();

    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++) Engine.Step();
    }

    public void MoveTo(float x, float y) => Do(InputKind.Move, x, y);
    public void Press(float x, float y, int button = 0) => Do(InputKind.Down, x, y, button);
    public void Release(float x, float y, int button = 0) => Do(InputKind.Up, x, y, button);

    /// <summary>
    /// Takes two frames, because the press and the release step the engine separately.
    /// </summary>
    public void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    public void Tap(Node node) => Tap(node.Position.X, node.Position.Y);

    public void Type(string text)
    {
        Engine.Input.Report(new InputEvent(InputKind.Text, Text: text));
        Step();
    }

    /// <summary>
    /// Holds the keys together: they go down before the first goes up, and one frame follows. Two
    /// keys A and B give down A, down B, up A, up B.
    /// </summary>
    public void Type(params Key[] keys)
    {
        foreach (var key in keys) Engine.Input.Report(new InputEvent(InputKind.KeyDown, Key: key));
        foreach (var key in keys) Engine.Input.Report(new InputEvent(InputKind.KeyUp, Key: key));
        Step();
    }

    /// <summary>Creates an empty element of this size.</summary>
    public Node Box(string name, float x, float y, float width, float height, Node? parent = null) =>
        new(name, parent ?? Engine.Root) { AnchoredPosition = new Vector2(x, y), SizeDelta = new Vector2(width, height) };

    void Do(InputKind kind, float x, float y, int button = 0)
    {
        Engine.Input.Report(new InputEvent(kind, Camera.WorldToScreen(new Vector2(x, y)), button));
        Step();
    }
}
