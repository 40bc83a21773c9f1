using engine.scene;
using engine.tasks;

namespace engine.draw;

/// <summary>Draws the scene tree: finds everything that each camera sees, sorts it and passes it to the graphics device.</summary>
public sealed class Renderer
{
    readonly Node _root;
    readonly List<Camera> _cameras = [];
    readonly List<DrawGroup> _groups = [];
    readonly DrawList _list = new();
    readonly DrawList _shape = new();
    readonly LoadingParts _loading;
    DrawList? _extraList;
    int _groupCount;
    DrawGroup _world = new();
    int _firstPass;
    bool _includesTransparent;
    Rect _view;

    internal Renderer(Node root)
    {
        _root = root;
        _loading = new LoadingParts(CollectPart);
    }

    /// <summary>If null, nothing is drawn.</summary>
    public IGraphics? Graphics { get; set; }

    /// <summary>Switched off to speed up staged play while no picture is needed. Pictures requested from cameras are still drawn.</summary>
    public bool DrawsFrames { get; set; } = true;

    /// <summary>The first camera that draws into the window.</summary>
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in _cameras)
                if (camera.Target == null) return camera;
            return null;
        }
    }

    internal IReadOnlyList<Camera> Cameras => _cameras;

    internal void Add(Camera camera)
    {
        int index = _cameras.FindIndex(other => other.Order > camera.Order);
        _cameras.Insert(index < 0 ? _cameras.Count : index, camera);
    }

    internal void Remove(Camera camera) => _cameras.Remove(camera);

    /// <summary>Starts to read the textures of everything that is visible now, so that the next frame needs less time.</summary>
    public void ReadAhead()
    {
        if (Graphics == null || !DrawsFrames) return;
        CollectFrame();
        Graphics.ReadAhead(_list);
    }

    /// <summary>Starts to read a texture that will be visible soon.</summary>
    public void ReadAhead(Texture texture)
    {
        if (Graphics != null && DrawsFrames && texture.DeviceData == null) texture.ReadAhead();
    }

    /// <summary>
    /// Hides a new part of the scene until its textures are loaded, a few per frame, so that everything else keeps moving. Completes when the part is
    /// visible. Staged play does not wait.
    /// </summary>
    public Task ShowWhenLoaded(Node part)
    {
        if (Graphics == null || !DrawsFrames || Engine.Current.IsStaged) return Task.CompletedTask;
        _loading.Add(part);
        return Wait.While(() => _loading.Contains(part));
    }

    internal void DrawFrame()
    {
        if (Graphics == null || !DrawsFrames)
        {
            _loading.Clear();
            return;
        }
        _loading.Step(Graphics);
        CollectFrame();
        Graphics.Draw(_list);
    }

    internal void Render(Camera camera)
    {
        if (Graphics == null) return;
        _extraList ??= new DrawList();
        _extraList.Clear();
        Draw(camera, _extraList, fillsGround: true);
        Graphics.Draw(_extraList);
    }

    /// <summary>The pictures of masks. Valid until the next call.</summary>
    public DrawList DrawMasks(params ReadOnlySpan<Graphic> masks)
    {
        _shape.Clear();
        _shape.Begin(default);
        foreach (var mask in masks)
        {
            _shape.Place = mask.Node.World;
            mask.Draw(_shape);
        }
        return _shape;
    }

    void CollectFrame()
    {
        _list.Clear();
        bool isWindowEmpty = true;
        foreach (var camera in _cameras)
        {
            bool fillsGround = camera.Target != null || isWindowEmpty;
            if (camera.Target == null) isWindowEmpty = false;
            Draw(camera, _list, fillsGround);
        }
    }

    /// <summary>Includes transparent elements, because they usually appear next.</summary>
    void CollectPart(Node part, DrawList list)
    {
        if (MainCamera is not { } camera) return;
        _includesTransparent = true;
        Draw(camera, list, fillsGround: false, part);
        _includesTransparent = false;
    }

    /// <param name="part">The part to draw; null for the whole scene.</param>
    void Draw(Camera camera, DrawList list, bool fillsGround, Node? part = null)
    {
        _firstPass = list.PassCount;
        _view = camera.View;
        list.Begin(_view, camera.Target, fillsGround ? camera.Background : null);
        _groupCount = 0;
        _world = OpenGroup(isSorted: true, isLayer: false, 1);
        Collect(part ?? _root, new DrawScope(camera), _world);
        Draw(_world, list);
        list.Clip = null;
    }

    void Collect(Node node, DrawScope scope, DrawGroup group)
    {
        if (node.HasLooks)
        {
            foreach (var component in node.ComponentList)
                if (component is IDrawScope inner && component.IsRunning) inner.Enter(ref scope);
            if (scope.Kind != DrawScope.GroupKind.None || scope.Alpha is > 0 and < 1 && !group.IsSorted) group = OpenGroup(node, ref scope, group);
            if (scope.IsVisible && (scope.Alpha > 0 || _includesTransparent))
                foreach (var component in node.ComponentList)
                    if (component is Drawable { IsRunning: true } drawable)
                        group.Add(drawable.SortingLayerIndex, drawable.SortingOrder, node.WorldZ,
                            new DrawItem { Drawable = drawable, Alpha = scope.Alpha, Clip = scope.Clip });
        }
        foreach (var child in node.ChildList)
            if (child.ActiveSelf && !_loading.Contains(child)) Collect(child, scope, group);
    }

    DrawGroup OpenGroup(Node node, ref DrawScope scope, DrawGroup outer)
    {
        var kind = scope.Kind;
        scope.Kind = DrawScope.GroupKind.None;
        if (kind == DrawScope.GroupKind.Canvas)
        {
            outer = _world;
            scope.LeaveLayers();
        }
        // Parts fade as one picture, so that their contents do not shine through each other.
        bool fades = scope.Alpha is > 0 and < 1;
        var group = OpenGroup(kind == DrawScope.GroupKind.Sorted, fades || kind == DrawScope.GroupKind.Layer, fades ? scope.FadeAsLayer() : 1);
        outer.Add(scope.SortingLayer, scope.SortingOrder, node.WorldZ, new DrawItem { Group = group });
        return group;
    }

    DrawGroup OpenGroup(bool isSorted, bool isLayer, float alpha)
    {
        if (_groupCount == _groups.Count) _groups.Add(new DrawGroup());
        var group = _groups[_groupCount++];
        group.Begin(isSorted, isLayer, alpha);
        return group;
    }

    void Draw(DrawGroup group, DrawList list)
    {
        var items = group.GetItemsInOrder();
        if (items.Count == 0) return;
        if (group.IsLayer && items is [{ Drawable: Image } single])
        {
            // A single picture has nothing that could shine through.
            single.Alpha *= group.Alpha;
            Draw(single, list);
            return;
        }
        if (group.IsLayer) list.BeginLayer();
        foreach (var item in items)
        {
            if (item.Group != null) Draw(item.Group, list);
            else Draw(item, list);
        }
        if (group.IsLayer) list.EndLayer(group.Alpha);
    }

    void Draw(in DrawItem item, DrawList list)
    {
        var drawable = item.Drawable!;
        if (item is { Alpha: 1, Clip: null } && drawable is Image picture && picture.Hides(_view)) list.HideFrom(_firstPass);
        list.Place = drawable.Node.World;
        list.Alpha = item.Alpha;
        list.Material = null;
        list.Clip = item.Clip;
        try
        {
            drawable.Draw(list);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, $"{drawable.GetType().Name} on {drawable.Node.Path} is switched off, because it cannot be drawn");
            drawable.Enabled = false;
        }
    }
}
