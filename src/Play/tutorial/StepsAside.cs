using engine.scene;
using engine.ui;

namespace tutorial;

/// <summary>A character beside a window makes room while somebody explains something there: nobody stands on the screen twice.</summary>
public sealed class StepsAside : Component
{
    const float FadeTime = 0.2f;

    bool _isAside;

    CanvasGroup Group => field ??= Node.Get<CanvasGroup>() ?? Node.Add<CanvasGroup>();

    protected override void OnUpdate()
    {
        if (TutorialController.IsSomebodySpeaking == _isAside) return;
        _isAside = !_isAside;
        Group.TweenAlpha(_isAside ? 0 : 1, FadeTime);
    }
}
