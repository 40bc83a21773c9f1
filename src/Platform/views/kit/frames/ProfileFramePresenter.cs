using engine.draw;
using engine.scene;
using model.config;

namespace views.kit.frames;

/// <summary>A player's portrait with its frame.</summary>
public sealed class ProfileFramePresenter : Component
{
    [Bound] Dictionary<UserFrame, UserFramePresenter> _frames;
    [field: Bound] public Image ProfileImage { get; private set; } = null!;

    UserFrame _shown;

    public void ChangeFrame(UserFrame userFrame)
    {
        _shown = userFrame;
        foreach (var (kind, frame) in _frames) frame.Node.ActiveSelf = kind == userFrame;
    }

    /// <summary>Changes to the frame of the tower if the player has reached its roof, and shows how often they have.</summary>
    /// <param name="add">Whether the player is just gaining this level.</param>
    public void ChangeSkillLevel(int level, bool add = false)
    {
        if (level > 0 && _shown is (UserFrame.Default or UserFrame.Golden))
            ChangeFrame(_shown == UserFrame.Golden ? UserFrame.GoldenSkillEvent : UserFrame.SkillEvent);
        _frames[_shown].SetCustomSkillLevel(level, add);
    }

    public void StartFlare() => _frames[_shown].StartFlare();
}
