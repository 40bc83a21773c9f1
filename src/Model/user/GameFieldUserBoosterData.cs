namespace model.user;

/// <summary>A booster that is used on the board.</summary>
public sealed class GameFieldUserBoosterData : UserBoosterData
{
    public bool alreadyUnlock;
    public int version;

    /// <summary>Lets displays redraw though nothing was spent.</summary>
    public void FakeAmountDispatch() => AnnounceValue();
}
