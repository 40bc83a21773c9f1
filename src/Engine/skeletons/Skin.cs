namespace engine.skeletons;

/// <summary>
/// Pictures for some of a character's slots. Missing ones are taken from the default skin. Outfits are made by adding the skins of single pieces to
/// an empty one.
/// </summary>
public sealed class Skin(string name)
{
    readonly Dictionary<(string Slot, string Attachment), Attachment> _attachments = [];

    public string Name { get; } = name;

    public void Set(string slot, string name, Attachment attachment) => _attachments[(slot, name)] = attachment;
    public void Remove(string slot, string name) => _attachments.Remove((slot, name));

    /// <summary>Adds everything from another skin.</summary>
    public void Add(Skin other)
    {
        foreach (var (place, attachment) in other._attachments) _attachments[place] = attachment;
    }

    /// <summary>Removes everything that another skin has.</summary>
    public void Remove(Skin other)
    {
        foreach (var place in other._attachments.Keys) _attachments.Remove(place);
    }

    public Attachment? Find(string slot, string name) => _attachments.GetValueOrDefault((slot, name));
}
