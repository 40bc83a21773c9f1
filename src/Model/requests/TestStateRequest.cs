namespace model.requests;

/// <summary>A request about the states that testers keep under names. Its answers come without an envelope.</summary>
public abstract class TestStateRequest : Request
{
    public int appversion;
}
