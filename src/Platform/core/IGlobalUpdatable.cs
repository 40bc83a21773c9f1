namespace core;

/// <summary>Called once per frame while it is registered with <see cref="CoroutineHelper"/>.</summary>
public interface IGlobalUpdatable
{
    void GlobalUpdate();
}
