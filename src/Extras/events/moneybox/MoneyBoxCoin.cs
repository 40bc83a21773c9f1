using engine.scene;

namespace events.moneybox;

/// <summary>A stage of the piggy bank, with its price or a mark if it is reached.</summary>
public sealed class MoneyBoxCoin : Component
{
    [Bound] Node _text, _checkmark;

    public void SetStageCompleted(bool isCompleted) => (_checkmark.ActiveSelf, _text.ActiveSelf) = (isCompleted, !isCompleted);
}
