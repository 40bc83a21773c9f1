using core;
using services.push;
using services.support;

namespace services.external;

/// <summary>Holds what others provide for the game. On a desktop something stands in for each of them.</summary>
public sealed class ExternalController : BaseController
{
    public ISupportDesk SupportDesk { get; } = new HelpDesk();
    public PushController PushController { get; } = new(new DesktopPush());
}
