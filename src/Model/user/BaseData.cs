namespace model.user;

/// <summary>A record that announces its own changes, upon which the state is saved.</summary>
public abstract class BaseData
{
    public event Action? Change;

    protected void OnChange() => Change?.Invoke();
}
