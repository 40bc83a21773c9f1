using core;
using engine;
using engine.tasks;
using model.user;
using services.milestones;
using services.push;

namespace services.external;

/// <summary>External services. On a desktop, each has a replacement. They outlive a restart of the game.</summary>
public sealed class ExternalController : BaseController
{
    readonly MilestoneFollower[] _followers;
    UserData? _user;

    public ExternalController(ISupportDesk supportDesk)
    {
        SupportDesk = supportDesk;
        _followers = [AttributionController, NamedEventsController];
    }

    public ISupportDesk SupportDesk { get; }
    public PushController PushController { get; } = new(new DesktopPush());
    public VibrationController VibrationController { get; } = new(new NoVibrator());
    public AttributionController AttributionController { get; } = new(new DesktopAttribution());
    public NamedEventsController NamedEventsController { get; } = new(CustomDebug.RegisterLogger("named_events_logger").LogTrace);

    /// <summary>Called when the player is known, and again when the game restarts with another state.</summary>
    public void Init()
    {
        if (_user != null) _user.VibrationEnableChange -= SwitchVibration;
        _user = SystemController.User;
        _user.VibrationEnableChange += SwitchVibration;
        SwitchVibration(_user.IsActiveVibration);
        CoroutineHelper.Instance.AddToGlobalUpdate(VibrationController);
        AttributionController.Init().Forget();
        NamedEventsController.Init();
    }

    /// <summary>Informs the services that follow the player's progress. Their failures do not affect the game.</summary>
    public void Report(Action<MilestoneFollower> tell)
    {
        foreach (var follower in _followers)
        {
            try
            {
                tell(follower);
            }
            catch (Exception failure)
            {
                Log.Failure(failure, follower.GetType().Name);
            }
        }
    }

    void SwitchVibration(bool isOn) => VibrationController.IsEnabled = isOn;
}
