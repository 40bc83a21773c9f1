namespace events;

/// <summary>An event whose icon shows what was collected since the player has looked last.</summary>
public interface IHaveIconDisplayRewards
{
    bool HasUnseenRewards { get; }
    int CurrentRewards { get; }
    int SeenRewards { get; }
}
