namespace model.requests;

/// <summary>A request about states that testers have stored by name. Its answers have no envelope.</summary>
public abstract class TestStateRequest : Request
{
    public int appversion;
}
