/*
 * Shows one entry of the character list and passes its person on through Clicked. Without a
 * person, portrait and name are hidden, but the node of the entry stays active.
 */
using core;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.content;

namespace world.organizer;

/// <summary>One of the people of the town, hidden until the player has met them.</summary>
public sealed class CharacterPresenter : Component
{
    [Bound] CharacterPicture _portrait;
    [Bound] Label _name;
    PersonagesModel.PersonageVariation? _currentPerson;

    public event Action<PersonagesModel.PersonageVariation>? Clicked;

    public void Init(PersonagesModel.PersonageVariation? person)
    {
        _currentPerson = person;
        _portrait.Node.ActiveSelf = _name.Node.ActiveSelf = person != null;
        if (person == null) return;
        _name.Text = LocalizationManager.GetTranslation(person.localeName);
        _portrait.Show(person.listIcon);
    }

    /// <summary>
    /// The handler is added once and reads the person at the time of the click, so an empty entry
    /// ignores clicks.
    /// </summary>
    protected override void OnCreate() => Node.Require<Button>().Clicked.Add(() =>
    {
        if (_currentPerson != null) Clicked?.Invoke(_currentPerson);
    });
}
