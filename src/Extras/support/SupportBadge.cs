using engine.scene;
using model.config;
using services;
using views;
using views.kit.badges;

namespace support;

/// <summary>A badge which says that an answer of those who help waits.</summary>
public sealed class SupportBadge : BaseViewCoreController
{
    static ISupportDesk Desk => SystemController.ExternalController.SupportDesk;

    protected override void OnCreate()
    {
        Desk.OnUnreadMessagesCountReceived += SetNotificatorEnable;
        Desk.OnSessionEnd += Desk.RequestUnreadMessagesCount;
        Desk.RequestUnreadMessagesCount();
    }

    protected override void OnDestroy()
    {
        Desk.OnUnreadMessagesCountReceived -= SetNotificatorEnable;
        Desk.OnSessionEnd -= Desk.RequestUnreadMessagesCount;
    }

    /// <summary>The badge only calls: what waits is counted inside.</summary>
    void SetNotificatorEnable(int count) =>
        Node.Require<Notificator>().SetNotificatorState(count > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled, 0);
}
