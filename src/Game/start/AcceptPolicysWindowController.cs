using analytics;
using core;
using engine;
using engine.input;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace start;

/// <summary>Asks new players to accept the privacy policy. The text contains links to the documents.</summary>
public sealed class AcceptPolicysWindowController : Component, IPointerClick
{
    /// <summary>Preference that is set when the player has accepted.</summary>
    public const string AcceptPolicy = "AcceptPolicy";

    readonly TaskCompletionSource _accepted = new();
    [Bound] Button _acceptButton;
    [Bound] Label _lableText;

    /// <summary>Completes when the player has accepted.</summary>
    public Task Accepted => _accepted.Task;

    protected override void OnCreate()
    {
        StatisticController.SendGdprEvent("gdpr", "show", VersionOrigin.GetIntAppVersion());
        _acceptButton.Clicked.Set(Accept);
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (_lableText.GetLinkAt(pointer.World) is { } address) Engine.Current.Application.OpenAddress(address);
    }

    void Accept()
    {
        StatisticController.SendGdprEvent("gdpr", "accept", VersionOrigin.GetIntAppVersion());
        Engine.Current.Preferences.Set(AcceptPolicy, "Accept");
        Engine.Current.Preferences.Save();
        Node.Destroy();
        _accepted.SetResult();
    }
}
