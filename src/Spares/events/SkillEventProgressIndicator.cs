/*
 * Init shows the sprite bound to a state; the dictionary needs an entry for every state passed in,
 * because a missing key throws.
 */
using engine.draw;
using engine.scene;

namespace spares.events;

public enum ProgressState { NotStarted, InProgress, Completed }

/// <summary>Shows how far something has progressed.</summary>
public sealed class SkillEventProgressIndicator : Component
{
    [Bound] Dictionary<ProgressState, Sprite> _sprites;
    [Bound] Image _img;

    public void Init(ProgressState state) => _img.Sprite = _sprites[state];
}
