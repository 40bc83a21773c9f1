using engine.scene;
using engine.tweens;
using views;

namespace spares.hud;

/// <summary>Holds the speech bubble of the characters in a scene, which is hidden at first.</summary>
public sealed class SpeechBubblesController : BaseUIController, ITutorialWindowTarget
{
    [Bound] SpeechBubblePresenter _mobsSpeechBubbleTemplate;
    [Bound] List<Node> _simpleQuestBubbles = [];

    /// <summary>Null until the panel is shown.</summary>
    public SpeechBubblePresenter? SpeechBubble { get; private set; }

    public void HideMobSpeechBubble() => SpeechBubble?.Hide();

    /// <summary>Returns the first bubble of a task, whatever the name.</summary>
    public Node? GetTutorialElement(string elementName) => _simpleQuestBubbles.FirstOrDefault();

    protected override void MakeShowAnimation(Sequence sequence)
    {
        if (SpeechBubble != null) return;
        SpeechBubble = _mobsSpeechBubbleTemplate.Node.Clone(Node).Require<SpeechBubblePresenter>();
        HideMobSpeechBubble();
    }
}
