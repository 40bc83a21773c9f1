/*
 * Turns raylib's polled mouse and keyboard state into engine events and hands them to the given
 * Devices. Window.Listen calls Read once after each poll, because raylib counts a key or button as
 * pressed or released only until the next poll. Each call reports the pointer, then keys, then
 * typed characters. Positions are converted from window points to the game's picture, so the
 * pointer depends on the current Graphics.Picture.
 */
using System.Numerics;
using System.Text;
using desktop.graphics;
using engine.draw;
using engine.input;
using Raylib_cs;

namespace desktop;

/// <summary>Reports mouse and keyboard events since the last frame.</summary>
sealed class InputReader(Devices devices, Graphics graphics)
{
    /// <summary>
    /// Several physical keys may share one Key: both Control and both Super keys arrive as
    /// Key.Control. A key that is missing here causes no KeyDown or KeyUp, but what it types still
    /// arrives as text.
    /// </summary>
    static readonly Dictionary<KeyboardKey, Key> Keys = new()
    {
        [KeyboardKey.Enter] = Key.Enter, [KeyboardKey.KpEnter] = Key.Enter, [KeyboardKey.Escape] = Key.Escape,
        [KeyboardKey.Backspace] = Key.Backspace, [KeyboardKey.Delete] = Key.Delete, [KeyboardKey.Tab] = Key.Tab,
        [KeyboardKey.Space] = Key.Space, [KeyboardKey.Grave] = Key.Grave, [KeyboardKey.Left] = Key.Left, [KeyboardKey.Right] = Key.Right,
        [KeyboardKey.Up] = Key.Up, [KeyboardKey.Down] = Key.Down, [KeyboardKey.Home] = Key.Home, [KeyboardKey.End] = Key.End,
        [KeyboardKey.PageUp] = Key.PageUp, [KeyboardKey.PageDown] = Key.PageDown,
        [KeyboardKey.LeftControl] = Key.Control, [KeyboardKey.RightControl] = Key.Control,
        [KeyboardKey.LeftSuper] = Key.Control, [KeyboardKey.RightSuper] = Key.Control,
        [KeyboardKey.LeftShift] = Key.Shift, [KeyboardKey.RightShift] = Key.Shift,
        [KeyboardKey.LeftAlt] = Key.Alt, [KeyboardKey.RightAlt] = Key.Alt,
        [KeyboardKey.A] = Key.A, [KeyboardKey.C] = Key.C, [KeyboardKey.V] = Key.V, [KeyboardKey.W] = Key.W, [KeyboardKey.X] = Key.X, [KeyboardKey.Z] = Key.Z,
        [KeyboardKey.F1] = Key.F1, [KeyboardKey.F2] = Key.F2, [KeyboardKey.F3] = Key.F3, [KeyboardKey.F4] = Key.F4,
        [KeyboardKey.F5] = Key.F5, [KeyboardKey.F6] = Key.F6, [KeyboardKey.F7] = Key.F7, [KeyboardKey.F8] = Key.F8,
        [KeyboardKey.F9] = Key.F9, [KeyboardKey.F10] = Key.F10, [KeyboardKey.F11] = Key.F11, [KeyboardKey.F12] = Key.F12,
    };

    /// <summary>
    /// The last reported position, in coordinates of the game's picture.
    /// </summary>
    Vector2 _pointer;

    public void Read()
    {
        ReadPointer();
        foreach (var (code, key) in Keys)
        {
            // A held key repeats as further KeyDown events without a KeyUp between them.
            if (Raylib.IsKeyPressed(code) || Raylib.IsKeyPressedRepeat(code)) devices.Report(new InputEvent(InputKind.KeyDown, Key: key));
            if (Raylib.IsKeyReleased(code)) devices.Report(new InputEvent(InputKind.KeyUp, Key: key));
        }
        // Each call takes one code point from raylib's queue, and 0 means that it is empty. The
        // check skips values for which the constructor of Rune would throw, such as lone
        // surrogates.
        for (int letter; (letter = Raylib.GetCharPressed()) != 0;)
            if (Rune.IsValid(letter)) devices.Report(new InputEvent(InputKind.Text, Text: new Rune(letter).ToString()));
    }

    void ReadPointer()
    {
        var pointer = ToScreen(Raylib.GetMousePosition());
        // Compared after conversion, so a change of the picture's place or size also reports a
        // move while the mouse rests.
        if (pointer != _pointer) devices.Report(new InputEvent(InputKind.Move, _pointer = pointer));
        for (int button = 0; button < 3; button++)
        {
            if (Raylib.IsMouseButtonPressed((MouseButton)button)) devices.Report(new InputEvent(InputKind.Down, pointer, button));
            if (Raylib.IsMouseButtonReleased((MouseButton)button)) devices.Report(new InputEvent(InputKind.Up, pointer, button));
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) devices.Report(new InputEvent(InputKind.Wheel, pointer, Wheel: wheel));
    }

    /// <summary>Converts a point of the window, counted from the top left, to the game's picture.</summary>
    Vector2 ToScreen(Vector2 point)
    {
        var (x, y, width, height) = graphics.Picture;
        // With a window of 1280x720 points and 2560x1440 pixels, the point (640, 180) becomes the
        // pixel (1280, 360). Max prevents a division by zero for a window without a size.
        var pixel = point * new Vector2(Raylib.GetRenderWidth(), Raylib.GetRenderHeight())
            / Vector2.Max(new Vector2(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()), Vector2.One);
        // Picture counts from the bottom: 360 from the top becomes 1080. If the picture fills
        // those pixels, the result is (0.5, 0.75) of Screen.Size. Points beside the picture are
        // not clamped.
        pixel.Y = Raylib.GetRenderHeight() - pixel.Y;
        return (pixel - new Vector2(x, y)) / new Vector2(width, height) * Screen.Size;
    }
}
