using System.Numerics;
using engine;
using engine.scene;
using engine.tasks;
using model.content;

namespace scenario;

/// <summary>The characters on one side of a dialogue, with their arrival, departure and speech.</summary>
public sealed class DialogParticipantsPresenter : Component
{
    const float ListenerSize = 0.975f;

    static readonly Color ListenerColor = new(0.85f, 0.85f, 0.85f);

    [Bound] DialogParticipantImage _image;

    /// <summary>Positions of the first character, the second and so on.</summary>
    [Bound] List<Node> _posSettings;
    [Bound] bool _rightAlign;

    readonly List<DialogParticipantImage> _activeParticipants = [];
    DialogParticipantImage? _speaker;
    int _lastShow;

    /// <summary>Whether the speaking character on this side moves their mouth.</summary>
    public bool LettersAppear
    {
        get;
        set
        {
            field = value;
            if (_speaker is { Exists: true }) _speaker.Speak(value);
        }
    }

    /// <summary>Returns the part of the id that all emotions of a character share, which is also the key of their name.</summary>
    public static string GetParticipantName(string id) => id.IndexOf('_', StringComparison.Ordinal) is > 0 and int end ? id[..end] : id;

    /// <summary>Completes when all have arrived. The next phrase can start earlier, and continues from their current positions.</summary>
    public async Task Show(IReadOnlyList<DialogParticipant> participants)
    {
        int show = ++_lastShow;
        LettersAppear = false;
        _speaker = null;
        await HideParticipants(participants);
        for (int i = 0; i < participants.Count && show == _lastShow && Exists; i++)
        {
            var participant = participants[i];
            string name = GetParticipantName(participant.Id);
            var place = _posSettings[Math.Min(i, _posSettings.Count - 1)];
            var image = _activeParticipants.Find(active => active.Node.Name == name);
            bool isNew = image == null;
            if (image == null) _activeParticipants.Add(image = Create(name));
            else image.ChangePosition(place);
            if (isNew) await image.SetImage(participant.Id);
            else if (image.Emotion != participant.Id) image.CrossFade(participant.Id).Forget();
            if (!image.Exists) continue;
            Highlight(image, participant);
            if (participant.IsSpeaker)
            {
                _speaker = image;
                image.Speak(LettersAppear);
            }
            if (isNew) await image.ShowMove(_rightAlign ? -1 : 1, place.AnchoredPosition);
        }
    }

    async Task HideParticipants(IReadOnlyList<DialogParticipant> staying)
    {
        var leaving = _activeParticipants.Where(active => !staying.Any(participant => GetParticipantName(participant.Id) == active.Node.Name)).ToList();
        _activeParticipants.RemoveAll(leaving.Contains);
        await Task.WhenAll(leaving.Select(static image => image.Hide()));
    }

    DialogParticipantImage Create(string name)
    {
        var image = _image.Node.Clone(Node).Require<DialogParticipantImage>();
        image.Node.Name = name;
        // Keep the speaking character in front.
        image.Node.MoveToBack();
        return image;
    }

    static void Highlight(DialogParticipantImage image, DialogParticipant participant)
    {
        float size = participant.IsSpeaker ? 1 : ListenerSize;
        image.ChangeScale(new Vector2(participant.Look == Direction.Left ? -size : size, size));
        image.ChangeColor(participant.IsSpeaker ? Color.White : ListenerColor);
        if (participant.IsSpeaker) image.Node.MoveToFront();
    }
}
