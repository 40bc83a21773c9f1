using engine;
using engine.scene;
using model.config;
using views.resources;

namespace core;

/// <summary>
/// The start-up object: prepares what the whole process shares, starts the game on its first frame, and tells it when the
/// window loses focus, rests or closes.
/// </summary>
public sealed class CoreApplication(IContentCatalogue content) : Component
{
    public SystemController? SystemController { get; private set; }

    /// <summary>Makes the object that everything else begins with.</summary>
    public static CoreApplication Start(Engine engine, IContentCatalogue content) =>
        new Node("CoreApplication", engine.Root).Add(new CoreApplication(content));

    protected override void OnCreate()
    {
        var application = Engine.Current.Application;
        VersionOrigin.SetStringVersion(application.Version);
        CustomDebug.Init(DateTime.UtcNow);
        CustomDebug.Construct(new CustomDebugConfig());
        ModelLog.Written += WriteModelLog;
        Node.Add<CoroutineHelper>();
        Node.Add<MainThreadDispatcher>();
    }

    protected override void OnFirstFrame() => SystemController = new SystemController(new BootScene(Node), content);

    protected override void OnDestroy()
    {
        ModelLog.Written -= WriteModelLog;
        SystemController?.Dispose();
    }

    static void WriteModelLog(ModelLogLevel level, string text)
    {
        switch (level)
        {
            case ModelLogLevel.Error: Log.Error(text); break;
            case ModelLogLevel.Warning: Log.Warning(text); break;
            default: Log.Info(text); break;
        }
    }
}
