using engine.scene;
using BoosterType = model.content.boosters.TYPE;

namespace rewards;

/// <summary>The panel with the buttons of boosters in a level.</summary>
public interface IHaveBoosterButtons
{
    Node GetButton(BoosterType booster);
}
