/*
 * Switches between the list of characters and the page of one. OnCreate pairs each presenter with
 * the person at the same index of the data file; a click then hides the list and opens the page,
 * and the page's close button leads back. Both ways are reported to the statistics and play a
 * sound.
 */
using analytics;
using engine.scene;
using model.config;
using model.content;
using model.user;
using sound;
using views;
using views.kit.recipes;

namespace world.organizer;

/// <summary>The people of the town: a list, and a page for each.</summary>
public sealed class CharactersPanel : BaseViewCoreController
{
    const string Statistic = "organizer", People = "personages.json";

    /// <summary>The characters, in the order of the configuration.</summary>
    [Bound] CharacterPresenter[] _charsList;
    [Bound] CharacterInfoPanel _characterInfoPanel;
    [Bound] CascadeBounceAnimation _entrance;

    static QuestData Quests => SystemController.User.quests;

    protected override void OnCreate()
    {
        _characterInfoPanel.CloseButtonClicked.Add(ShowCharacters);
        // Without the data file there are no people, and the presenters below all get null.
        var people = SystemController.ResourceManager.GetDataFile(People) is { } text ? RecordJson.Read<PersonagesModel>(text).personages : [];
        foreach (var (i, presenter) in _charsList.Index())
        {
            // The last known variation wins, so later ones must follow earlier ones: if the second
            // needs quest A and the third quest B, and only A is done, the second is shown. Null
            // if none is known.
            presenter.Init(people.ElementAtOrDefault(i)?.variations.FindLast(IsKnown));
            presenter.Clicked += ShowCharacterInfo;
        }
    }

    protected override void OnEnable() => PlayEntrance();

    /// <summary>Whether the player has completed enough tasks to know this.</summary>
    static bool IsKnown(PersonagesModel.PersonageVariation variation) => variation.questForUnlock is not { } quest || Quests.IsQuestCompleted(quest);

    void ShowCharacterInfo(PersonagesModel.PersonageVariation person)
    {
        StatisticController.SendActionsEvent(Statistic, "characters_id", person.variation, person.personageID);
        ShowList(false);
        _characterInfoPanel.Show(person);
    }

    void ShowCharacters()
    {
        StatisticController.SendActionsEvent(Statistic, "back_to_characters");
        _characterInfoPanel.Hide();
        ShowList(true);
    }

    void ShowList(bool isShown)
    {
        foreach (var presenter in _charsList) presenter.Node.ActiveSelf = isShown;
        if (isShown) PlayEntrance();
        SoundManager.Play(AudioClipType.tablet_chars);
    }

    void PlayEntrance()
    {
        _entrance.Init();
        _entrance.GetSequence();
    }
}
