namespace core;

/// <summary>Is called once a frame while it is registered with <see cref="CoroutineHelper"/>.</summary>
public interface IGlobalUpdatable
{
    void GlobalUpdate();
}
