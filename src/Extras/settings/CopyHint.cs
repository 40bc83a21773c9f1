/*
 * Writes a text to the clipboard and shows a hint that disappears 5 seconds after the latest copy.
 */
using engine;
using engine.scene;
using engine.tasks;
using views;
using views.kit.bubbles;

namespace settings;

/// <summary>Briefly shows that something was copied to the clipboard.</summary>
public sealed class CopyHint : BaseViewCoreController
{
    const float Duration = 5;

    [Bound] HintPresenter _hint;
    int _copies;

    public void Copy(string text)
    {
        Engine.Current.Application.WriteClipboard(text);
        ShowFor(++_copies).Forget();
    }

    async Task ShowFor(int copy)
    {
        if (!_hint.Shown) _hint.Show();
        await Wait.Seconds(Duration);
        // Copies at 0 s and 3 s: the first wait ends at 5 s with copy 1 against _copies 2 and does
        // nothing, the second hides the hint at 8 s.
        if (Exists && copy == _copies) _hint.Hide();
    }
}
