using engine.scene;
using BoosterType = model.content.boosters.TYPE;

namespace rewards;

/// <summary>The panel of a level with a button for each booster.</summary>
public interface IHaveBoosterButtons
{
    Node GetButton(BoosterType booster);
}
