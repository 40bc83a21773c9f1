/*
 * Fills and opens the page of one character; the back button only raises CloseButtonClicked, and
 * the owner has to call Hide.
 */
using core;
using engine;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.content;

namespace world.organizer;

/// <summary>Facts about one of the people of the town.</summary>
public sealed class CharacterInfoPanel : Component
{
    [Bound] CharacterPicture _image;
    [Bound] Label _name, _description;
    [Bound] Button _backButton;

    public Signal CloseButtonClicked => _backButton.Clicked;

    public void Show(PersonagesModel.PersonageVariation person)
    {
        _name.Text = LocalizationManager.GetTranslation(person.localeName);
        _description.Text = LocalizationManager.GetTranslation(person.localeInfo);
        // This only starts the loading, so the page opens at once and the picture follows when it
        // is ready.
        _image.Show(person.infoIcon);
        Node.ActiveSelf = true;
    }

    public void Hide() => Node.ActiveSelf = false;
}
