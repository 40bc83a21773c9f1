/*
 * Fills the first two presenters with fixed players on the first frame, so at least two must be
 * bound; only the second player is given a frame.
 */
using engine.scene;
using model.config;
using spares.events;

namespace gallery.kit;

/// <summary>Members of a clan who ask for lives.</summary>
sealed class LivesRequests : Component
{
    [Bound] List<ClanLivesRequestPresenter> _members;

    protected override void OnFirstFrame()
    {
        _members[0].Init(new ClanPlayerModel { Name = "Juniper", Icon = "profile_avatar_Fox" });
        _members[1].Init(new ClanPlayerModel { Name = "Barnaby", Icon = "profile_avatar_Owl", UserFrame = UserFrame.Golden });
    }
}
