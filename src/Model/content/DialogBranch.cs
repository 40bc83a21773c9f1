using MessagePack;
using model.scenario;

namespace model.content;

/// <summary>A dialogue up to its end, or to the point where the player answers.</summary>
[MessagePackObject]
public sealed class DialogBranch
{
    [Key(0)] public string Id = "";
    [Key(1)] public List<PhraseModel> Phrases = [];

    /// <summary>The answers after the last phrase.</summary>
    [Key(2)] public List<DialogContinuation> Fork = [];

    [Key(3)] public bool ShowForkTutorial;

    public DialogBranch() { }

    /// <summary>Creates a dialogue with a single phrase. The speaker looks towards the other side of the screen.</summary>
    public DialogBranch(string text, string speaker, bool lookToLeft)
    {
        var participant = new DialogParticipant { Id = speaker, IsSpeaker = true, Look = lookToLeft ? Direction.Left : Direction.Right };
        var phrase = new PhraseModel { TextId = text };
        (lookToLeft ? phrase.ParticipantsOnRight : phrase.ParticipantsOnLeft).Add(participant);
        Phrases.Add(phrase);
    }
}

[MessagePackObject]
public sealed class PhraseModel
{
    /// <summary>The key of the text.</summary>
    [Key(0)] public string TextId = "";

    [Key(1)] public List<DialogParticipant> ParticipantsOnLeft = [];
    [Key(2)] public List<DialogParticipant> ParticipantsOnRight = [];

    /// <summary>What characters in the town do at the same time.</summary>
    [Key(3)] public List<PersonageAnimationScenarioStep> WorldAnimations = [];

    /// <summary>A picture shown with it.</summary>
    [Key(4)] public string ImageId = "";
}

[MessagePackObject]
public sealed class DialogParticipant
{
    /// <summary>The speaker's picture. The part before the first "_" is the key of the name.</summary>
    [Key(0)] public string Id = "";

    [Key(1)] public bool IsSpeaker;
    [Key(2)] public Direction Look;
}

[MessagePackObject]
public sealed class DialogContinuation
{
    /// <summary>The key of the text.</summary>
    [Key(0)] public string AnswerTextId = "";

    /// <summary>The branch that follows this answer.</summary>
    [Key(1)] public string ContinuationBranchId = "";
}

/// <summary>The direction of a look. The value is the factor for mirroring the picture.</summary>
public enum Direction : sbyte
{
    Left = -1,
    Right = 1,
}
