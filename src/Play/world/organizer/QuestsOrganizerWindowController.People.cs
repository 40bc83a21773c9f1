/*
 * Switches the window between the task list and the people, and keeps the title of the task page
 * in _place so that it can be put back.
 */
using engine.scene;
using engine.ui.controls;

namespace world.organizer;

/// <summary>The page about the people of the town.</summary>
partial class QuestsOrganizerWindowController
{
    [Bound] Node _tasks;
    [Bound] CharactersPanel _people;
    [Bound] Button _peopleButton;
    string _place = "";

    void TurnPage()
    {
        bool showsPeople = !_people.Node.ActiveSelf;
        if (showsPeople) _place = _header.Text;
        (_people.Node.ActiveSelf, _tasks.ActiveSelf) = (showsPeople, !showsPeople);
        _header.Text = showsPeople ? Translate("organizer_people") : _place;
    }
}
