using engine.scene;
using model.config;
using services;
using views;
using views.kit.badges;

namespace support;

/// <summary>Shows that there is an unread answer from the support team.</summary>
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

    /// <summary>Shows the badge without a number, which is only visible in the help desk.</summary>
    void SetNotificatorEnable(int count) =>
        Node.Require<Notificator>().SetNotificatorState(count > 0 ? NotificatorState.ActivityBig : NotificatorState.Disabled, 0);
}
