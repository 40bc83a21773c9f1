namespace model.events.server;

/// <summary>Marks the records of events that need a clan.</summary>
public interface IClanEventData;

public abstract class ClanEventData<TModel> : TournamentEventDataBase<TModel>, IClanEventData where TModel : ClanEventModel
{
    /// <summary>Stages that the icon on the HUD has announced.</summary>
    public int rewardNotify;

    /// <summary>Stages whose reward the player has taken, in that order.</summary>
    public List<int> rewardsIndexesGet = [];

    public bool showNoClan;

    /// <summary>The clan and its board have been asked for.</summary>
    public bool eventEnter;

    protected ClanEventData() { }

    protected ClanEventData(TModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        rewardsIndexesGet.Clear();
        eventEnter = false;
    }
}
