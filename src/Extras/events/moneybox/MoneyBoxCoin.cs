using engine.scene;

namespace events.moneybox;

/// <summary>A stage of the piggy bank: the number of coins that it takes, or a mark once they are in.</summary>
public sealed class MoneyBoxCoin : Component
{
    [Bound] Node _text, _checkmark;

    public void SetStageCompleted(bool isCompleted) => (_checkmark.ActiveSelf, _text.ActiveSelf) = (isCompleted, !isCompleted);
}
