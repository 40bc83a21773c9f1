using engine.scene;
using engine.ui;

namespace tutorial;

/// <summary>Hides a character next to a window while a tutorial shows one, so that no character appears twice.</summary>
public sealed class StepsAside : Component
{
    const float FadeTime = 0.2f;

    bool _isAside;

    CanvasGroup Group => field ??= Node.GetOrAdd<CanvasGroup>();

    protected override void OnUpdate()
    {
        if (TutorialController.IsCharacterSpeaking == _isAside) return;
        _isAside = !_isAside;
        Group.TweenAlpha(_isAside ? 0 : 1, FadeTime);
    }
}
