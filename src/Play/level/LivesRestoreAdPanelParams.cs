namespace level;

/// <param name="ShowAd">Called when the player wants to watch the advert.</param>
public sealed record LivesRestoreAdPanelParams(Action ShowAd);
