namespace events;

/// <summary>An event whose icon shows what was collected since the player last looked.</summary>
public interface IHaveIconDisplayRewards
{
    bool HasUnseenRewards { get; }
    int CurrentRewards { get; }
    int SeenRewards { get; }
}
