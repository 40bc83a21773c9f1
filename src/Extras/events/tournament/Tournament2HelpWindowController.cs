/*
 * Lets the base class fill the help window, then has Tournament2EventController set the title,
 * without naming a competition.
 */
using engine.scene;
using engine.text;
using tutorial;

namespace events.tournament;

/// <summary>Explains the Pineapple Cup or Party.</summary>
public sealed class Tournament2HelpWindowController : HelpWindowController
{
    [Bound] Label _title;

    protected override void HandleArguments(HelpEventWindowParameters? argument)
    {
        base.HandleArguments(argument);
        Tournament2EventController.ShowTitle(_title);
    }
}
