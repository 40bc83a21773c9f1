namespace engine;

/// <summary>Raises events in such a way that a failing listener does not keep the others from being called.</summary>
public static class Listeners
{
    public static void Tell(this Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener();
            }
            catch (Exception failure)
            {
                Log.Failure(failure, "A listener");
            }
        }
    }

    public static void Tell<T>(this Action<T>? listeners, T value)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                listener(value);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, "A listener");
            }
        }
    }
}
