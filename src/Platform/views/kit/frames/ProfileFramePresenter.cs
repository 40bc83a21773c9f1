using engine.draw;
using engine.scene;
using model.config;

namespace views.kit.frames;

/// <summary>A player's portrait with its frame.</summary>
public sealed class ProfileFramePresenter : Component
{
    [Bound] Dictionary<UserFrame, UserFramePresenter> _frames;
    [field: Bound] public Image ProfileImage { get; private set; } = null!;

    UserFramePresenter? _shown;

    public void ChangeFrame(UserFrame userFrame)
    {
        _shown = _frames[userFrame switch
        {
            UserFrame.SkillEvent => UserFrame.Default,
            UserFrame.GoldenSkillEvent => UserFrame.Golden,
            _ => userFrame,
        }];
        foreach (var frame in _frames.Values) frame.Node.ActiveSelf = frame == _shown;
    }

    /// <param name="add">Whether the player is just gaining this level.</param>
    public void ChangeSkillLevel(int level, bool add = false) => _shown?.SetCustomSkillLevel(level, add);

    public void StartFlare() => _shown?.StartFlare();
}
