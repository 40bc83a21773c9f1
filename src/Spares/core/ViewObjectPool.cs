using engine.scene;
using engine.tasks;

namespace spares.core;

/// <summary>A view that can be reused for another item.</summary>
public interface IPoolObject
{
    /// <summary>Prepares the object for another item.</summary>
    void Reset();
}

/// <summary>Reuses copies of a view for lists whose items come and go.</summary>
/// <param name="template">The view to copy.</param>
/// <param name="storage">The parent of unused copies.</param>
public sealed class ViewObjectPool<T>(T template, Node storage) : IDisposable where T : Component, IPoolObject
{
    readonly Queue<T> _objects = new();

    /// <summary>Creates copies in advance, one per frame.</summary>
    public async Task AppendObjectsAsync(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _objects.Enqueue(Create());
            await Wait.NextFrame();
        }
    }

    /// <summary>The object is still switched off, and below the storage.</summary>
    public T Pop() => _objects.TryDequeue(out var idle) ? idle : Create();

    public void Push(T view)
    {
        view.Reset();
        view.Node.ActiveSelf = false;
        view.Node.SetParent(storage, keepWorldPlace: false);
        _objects.Enqueue(view);
    }

    public void Dispose()
    {
        foreach (var idle in _objects) idle.Node.Destroy();
        _objects.Clear();
    }

    T Create()
    {
        var view = template.Node.Clone(storage).Require<T>();
        view.Node.ActiveSelf = false;
        return view;
    }
}
