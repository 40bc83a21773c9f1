using System.Globalization;
using engine.scene;
using model.config;
using views.colors;

namespace world.organizer;

/// <summary>A row that costs stars, which fly to it.</summary>
public abstract class BaseQuestsWithAnim<T> : BaseQuestOrganizerPresenter<T>
{
    [Bound] Node _starTargetObj;

    [Bound] ColorableButton _buttonColor;

    public Node StartTargetObj => _starTargetObj;

    /// <summary>Shows the price. The button only attracts attention if the player can pay it.</summary>
    protected void ShowPrice(int stars)
    {
        ButtonText.Text = string.Create(CultureInfo.InvariantCulture,
            $"{SystemController.LocaleController.GetTranslation("quest_organizer_button_go")}  <size=150%><voffset=-0.15em><sprite=1></voffset></size>{stars} ");
        SetPayable(SystemController.User.stars.Enough(stars));
    }

    protected void SetPayable(bool isPayable) => _buttonColor.SetColor(isPayable ? ColorCode.Green : ColorCode.Gray);
}
