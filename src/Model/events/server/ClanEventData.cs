namespace model.events.server;

/// <summary>Marks records of events that require a clan.</summary>
public interface IClanEventData;

public abstract class ClanEventData<TModel> : TournamentEventDataBase<TModel>, IClanEventData where TModel : ClanEventModel
{
    /// <summary>Number of stages announced by the icon on the HUD.</summary>
    public int rewardNotify;

    /// <summary>Stages whose reward has been claimed, in that order.</summary>
    public List<int> rewardsIndexesGet = [];

    public bool showNoClan;

    /// <summary>Whether the clan and its leaderboard have been requested.</summary>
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
