using System.Numerics;

namespace engine.input;

/// <summary>
/// State of pointer and keyboard in this frame. Events of the window take effect at the start of the next frame, so that all code in a frame sees the
/// same state.
/// </summary>
public sealed class Devices
{
    const int Buttons = 3;

    readonly bool[] _held = new bool[Buttons], _wentDown = new bool[Buttons], _wentUp = new bool[Buttons];
    readonly HashSet<Key> _keys = [], _pressedKeys = [];
    List<InputEvent> _coming = [], _events = [];

    /// <summary>Events since the last frame, in order. A quick tap can be pressed and released within one frame.</summary>
    public IReadOnlyList<InputEvent> Events => _events;

    /// <summary>In units of the game's picture, from its lower left corner.</summary>
    public Vector2 Pointer { get; private set; }

    public bool IsHeld(int button = 0) => _held[button];
    public bool WentDown(int button = 0) => _wentDown[button];
    public bool WentUp(int button = 0) => _wentUp[button];

    public bool IsHeld(Key key) => _keys.Contains(key);

    /// <summary>Whether the key was pressed since the last frame. Repeats of a held key count, too.</summary>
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
