using System.Globalization;
using engine.scene;

namespace world.organizer;

/// <summary>A row that costs stars, which fly to it.</summary>
public abstract class BaseQuestsWithAnim<T> : BaseQuestOrganizerPresenter<T>
{
    [Bound] Node _starTargetObj;

    public Node StartTargetObj => _starTargetObj;

    protected void ShowPrice(int stars) => ButtonText.Text = string.Create(CultureInfo.InvariantCulture,
        $"{SystemController.LocaleController.GetTranslation("quest_organizer_button_go")}  <size=150%><voffset=-0.15em><sprite=1></voffset></size>{stars} ");
}
