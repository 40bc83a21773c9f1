/*
 * Checks the order of territories and the lookup of buildings in a WorldModel. Territories form a
 * chain: one is marked as first and each names the next, with an empty name at the end. The Read
 * helper sends a world through storage before it is questioned, while the test for shared content
 * calls the step after reading by hand.
 */
using model.config;
using model.content;

namespace tests.content;

public class WorldModelTests
{
    [Fact]
    public void Territories_follow_one_another()
    {
        // The list is out of order on purpose of the check: the chain alone decides. Nothing leads
        // to "lost", so it is left out, although it points to "a".
        var world = Read(Territory("c", ""), Territory("a", "b", isFirst: true), Territory("b", "c"), Territory("lost", "a"));
        Assert.Equal(["a", "b", "c"], world.OrderedTerritories.Select(territory => territory.ID));
        // Asking for 5 gives the two that exist, without the starting territory itself.
        Assert.Equal(["b", "c"], world.GetNextTerritories("a", 5).Select(territory => territory.ID));
        Assert.Empty(world.GetNextTerritories("a", 0));
    }

    /// <summary>
    /// In the first case "b" leads back to "a" and the chain loops; in the second it names a
    /// territory that does not exist.
    /// </summary>
    [Theory]
    [InlineData("b", "a", "Territory a contains more than once")]
    [InlineData("b", "nowhere", "Incorrect territory order")]
    public void A_chain_without_an_end_fails_every_time(string afterA, string afterB, string reason)
    {
        var world = Read(Territory("a", afterA, isFirst: true), Territory("b", afterB));
        Assert.Equal(reason, Assert.Throws<InvalidDataException>(() => world.OrderedTerritories).Message);
        // A failed attempt must not leave a partial order behind that a second access would
        // return.
        Assert.Throws<InvalidDataException>(() => world.OrderedTerritories);
    }

    [Fact]
    public void Territories_do_not_share_content()
    {
        var (a, b) = (Territory("a", "b", isFirst: true), Territory("b", ""));
        b.ResourceGroup = a.ResourceGroup;
        Assert.Throws<InvalidDataException>(new WorldModel { Territories = [a, b] }.OnAfterDeserialize);
    }

    [Fact]
    public void Each_look_of_a_building_is_found()
    {
        var territory = Territory("a", "", isFirst: true);
        // The preselected index counts from zero, so 2 means the third look, "fountain_v3".
        territory.AvailableBuildings =
        [
            new BuildingModel { ID = "fountain", HasVariants = true, PreselectedVariantIndex = 2, Position = new(1, 2, 3) },
            new BuildingModel { ID = "bench" },
        ];
        var world = Read(territory);

        var fountain = world.GetBuildingByID("fountain")!;
        Assert.Equal(["fountain_v1", "fountain_v2", "fountain_v3"], fountain.Variants);
        Assert.Equal("fountain_v3", fountain.GetPreselectedVariant());

        // A look can be found by its own name and is a building without variants. It takes over
        // the position but has its own HideInReselect, so changing one does not affect the other.
        var look = world.GetBuildingByID("fountain_v2")!;
        Assert.Equal(("fountain_v2", false, fountain.Position), (look.ID, look.HasVariants, look.Position));
        Assert.NotSame(fountain.HideInReselect, look.HideInReselect);
        Assert.Equal("a", world.GetTerritoryIdByBuildingId("fountain_v3"));

        // A building without variants answers with its own id whatever the index, and has null
        // instead of a list.
        Assert.Equal("bench", world.GetBuildingByID("bench")!.GetVariantName(2));
        Assert.Null(world.GetBuildingByID("bench")!.Variants);
        Assert.Throws<KeyNotFoundException>(() => world.GetBuildingByID("well"));
    }

    /// <summary>
    /// The resource group is shifted by the first letter of the id, because no two territories may
    /// share one. Ids used together therefore need different first letters.
    /// </summary>
    static TerritoryModel Territory(string id, string next, bool isFirst = false) =>
        new() { ID = id, NextTerritoryID = next, IsFirstTerritory = isFirst, ResourceGroup = ResourceGroup.location_0 + id[0] };

    static WorldModel Read(params TerritoryModel[] territories) =>
        RecordCodec.Read<WorldModel>(RecordCodec.Write(new WorldModel { Territories = [.. territories] }));
}
