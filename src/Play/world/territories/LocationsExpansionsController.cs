/*
 * Tells the base loader which resource groups to keep updated, those of territories with a saved
 * state, and which to fetch in advance, those that follow the current territory.
 */
using content;
using model.config;
using model.content;

namespace world.territories;

/// <summary>Keeps the territories that the player has visited, and the next two.</summary>
public sealed class LocationsExpansionsController : BaseAutoLoader, IExpansionsLoader
{
    const int Ahead = 2;

    public void Init(bool isMetaOff) => BaseInit(isMetaOff);

    /// <summary>
    /// OfType drops states whose ID has no territory in the model.
    /// </summary>
    public IReadOnlyList<ResourceGroup> GetPackToUpdate() =>
        [
            .. User.worldState.TerritoryStates.Select(static state => SystemModel.WorldModel.GetTerritoryByID(state.ID))
                .OfType<TerritoryModel>().Select(static territory => territory.ResourceGroup),
        ];

    protected override void DownloadRequiredPacks() =>
        DownloadRequiredPacks(GetNextTerritories().Take(Ahead).Select(static territory => territory.ResourceGroup));

    /// <summary>
    /// Follows NextTerritoryID until a lookup returns null. It is lazy, so Take(Ahead) stops the
    /// walk after two.
    /// </summary>
    static IEnumerable<TerritoryModel> GetNextTerritories()
    {
        var territory = SystemModel.WorldModel.GetTerritoryByID(User.worldState.CurrentTerritoryID);
        while ((territory = SystemModel.WorldModel.GetTerritoryByID(territory?.NextTerritoryID)) != null) yield return territory;
    }
}
