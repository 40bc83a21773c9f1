namespace model.user;

/// <summary>A booster that is used on the board.</summary>
public sealed class GameFieldUserBoosterData : UserBoosterData
{
    public bool alreadyUnlock;
    public int version;

    /// <summary>Raises the change event without a change, so that displays are updated.</summary>
    public void FakeAmountDispatch() => AnnounceValue();
}
