namespace model.user;

/// <summary>A record that reports its changes, so that the state is saved.</summary>
public abstract class BaseData
{
    public event Action? Change;

    protected void OnChange() => Change?.Invoke();
}
