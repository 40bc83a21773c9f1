using System.Numerics;

namespace engine.input;

/// <summary>
/// Pointer and keyboard as they stand in this frame. The window reports what happens as it happens; the game sees it from
/// the next frame's start, so that everybody in a frame sees the same.
/// </summary>
public sealed class Devices
{
    const int Buttons = 3;

    readonly bool[] _held = new bool[Buttons], _wentDown = new bool[Buttons], _wentUp = new bool[Buttons];
    readonly HashSet<Key> _keys = [], _pressedKeys = [];
    List<InputEvent> _coming = [], _events = [];

    /// <summary>What happened since the last frame, in order: a quick tap is a press and a release in one frame.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    /// <summary>In units of the game's picture, from its lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    public bool IsHeld(int button = 0) => _held[button];
    public bool WentDown(int button = 0) => _wentDown[button];
    public bool WentUp(int button = 0) => _wentUp[button];

    public bool IsHeld(Key key) => _keys.Contains(key);

    /// <summary>Pressed since the last frame; keys that repeat while held count again.</summary>
    public bool WasPressed(Key key) => _pressedKeys.Contains(key);

    public void Report(InputEvent happened) => _coming.Add(happened);

    internal void BeginFrame()
    {
        (_events, _coming) = (_coming, _events);
        _coming.Clear();
        Array.Clear(_wentDown);
        Array.Clear(_wentUp);
        _pressedKeys.Clear();
        foreach (var happened in _events)
        {
            switch (happened.Kind)
            {
                case InputKind.Move: Pointer = happened.Position; break;
                case InputKind.Down:
                    Pointer = happened.Position;
                    _held[happened.Button] = _wentDown[happened.Button] = true;
                    break;
                case InputKind.Up:
                    Pointer = happened.Position;
                    _held[happened.Button] = false;
                    _wentUp[happened.Button] = true;
                    break;
                case InputKind.KeyDown:
                    _keys.Add(happened.Key);
                    _pressedKeys.Add(happened.Key);
                    break;
                case InputKind.KeyUp: _keys.Remove(happened.Key); break;
            }
        }
    }
}
