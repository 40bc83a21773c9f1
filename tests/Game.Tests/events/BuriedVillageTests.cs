/*
 * Runs the digging event on two small fields and checks what pickaxes cost, what finds are worth
 * and how the event closes. Start creates the controller from a model whose fields pay 5 and 7
 * coins, and Win supplies pickaxes. Tests open cells with TryOpenPoint and collect a completed
 * field with TryFinishStage, or leave that to ReturnForNextRun, which brings the player back when
 * the next run is due.
 */
using events.treasureera;
using model.config;
using model.events.local;
using popups;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Two fields, of six cells and of two.</summary>
public sealed class BuriedVillageTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly TreasureEraEventController _dig;

    public BuriedVillageTests() => _dig = Start<TreasureEraEventController>(_game, new TreasureEraEventModel
    {
        Type = LocalEventType.TreasureEra, HorizontalFlipChance = 1, VerticalFlipChance = 1,
        Stages = [new() { Variants = [[[1, 1, -1], [1, 1, 2]]], StageReward = Coins(5) }, new() { Variants = [[[1, -1]]], StageReward = Coins(7) }],
    });

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The layout lists rows from the top, so a cell is found by row y and then column x. The four
    /// cells with 1 become a find at (0, 0) of size 2 by 2, and the single 2 lies at (2, 1). Cells
    /// with -1 hold nothing.
    /// </summary>
    [Fact]
    public void Finds_are_rectangles_of_cells()
    {
        Assert.Equal(new TreasureEraEventElement(0, 0, 2, 2), _dig.ElementsOnField[1]);
        Assert.Equal(new TreasureEraEventElement(2, 1, 1, 1), _dig.ElementsOnField[2]);
    }

    /// <summary>
    /// Twenty wins give 8 pickaxes, as many as there are cells (6 + 2). The empty cell at (2, 0)
    /// leaves 7, while opening it again or aiming outside the field costs nothing. Payment adds 5
    /// and then 7, and the event disappears after the second field.
    /// </summary>
    [Fact]
    public void Every_cell_costs_a_pickaxe_and_every_field_is_paid_once()
    {
        int before = Money;
        Assert.False(_dig.TryOpenPoint(0, 0, out _));
        Win(20);
        Assert.Equal(8, _dig.PickaxesLeft);
        Assert.True(_dig.TryOpenPoint(2, 0, out int nothing));
        Assert.False(_dig.TryOpenPoint(2, 0, out _));
        Assert.False(_dig.TryOpenPoint(-1, 9, out _));
        Assert.Equal((-1, 7), (nothing, _dig.PickaxesLeft));
        foreach (var (x, y) in new[] { (0, 0), (0, 1), (1, 0), (1, 1) }) _dig.TryOpenPoint(x, y, out _);
        Assert.True(_dig.IsElementCollected(1));
        Assert.False(_dig.TryFinishStage());
        _dig.TryOpenPoint(2, 1, out _);
        Assert.True(_dig.TryFinishStage());
        Assert.Equal((before + 5, 1), (Money, _dig.Data.CurrentStage));
        Assert.False(_dig.TryFinishStage());
        _dig.TryOpenPoint(0, 0, out _);
        Assert.True(_dig.TryFinishStage());
        Assert.False(_dig.TryFinishStage());
        Assert.Equal((before + 12, null), (Money, Find<TreasureEraEventController>()));
    }

    [Fact]
    public void There_is_no_invitation_to_a_dig_that_is_over()
    {
        Win(1);
        ActionSystemController.AddAction(Priority.AgeOfTreasureShowPreviewWindow, static _ => { });
        _dig.SkipToEnd();
        _game.Step(3);
        Assert.False(ActionSystemController.HasAction(Priority.AgeOfTreasureShowPreviewWindow));
    }

    /// <summary>
    /// The win after the end adds no pickaxe, so the count stays at 1. The controller remains until
    /// that last one is used.
    /// </summary>
    [Fact]
    public void After_its_time_the_player_can_still_use_the_pickaxes_that_are_left()
    {
        Win(1);
        _dig.SkipToEnd();
        _game.Step(3);
        Win(1);
        Assert.Equal(1, _dig.PickaxesLeft);
        Assert.NotNull(Find<TreasureEraEventController>());
        _dig.TryOpenPoint(0, 0, out _);
        _game.Step(3);
        Assert.Null(Find<TreasureEraEventController>());
    }

    [Fact]
    public void A_completed_field_is_paid_even_if_the_player_left_before_the_chest_opened()
    {
        Win(5);
        foreach (var (x, y) in new[] { (0, 0), (0, 1), (1, 0), (1, 1), (2, 1) }) _dig.TryOpenPoint(x, y, out _);
        int before = Money;
        _dig.SkipToEnd();
        _game.Step(3);
        Assert.True(ActionSystemController.HasAction(Priority.AgeOfTreasureShowMainWindow));
        ReturnForNextRun(_game, _dig, _dig.Data);
        Assert.Equal((before + 5, null), (Money, Find<TreasureEraEventController>()));
    }

    /// <param name="dug">Cells that the player has opened.</param>
    [Theory]
    [InlineData(5, 0, 0)]
    [InlineData(6, 1, 5)]
    [InlineData(7, 0, 5)]
    [InlineData(8, 6, 12)]
    public void The_next_dig_ends_the_previous_one_and_gives_what_the_remaining_pickaxes_would_certainly_have_found(int pickaxes, int dug, int coins)
    {
        Win(pickaxes);
        for (int cell = 0; cell < dug; cell++) _dig.TryOpenPoint(cell / 2, cell % 2, out _);
        int before = Money;
        ReturnForNextRun(_game, _dig, _dig.Data);
        Assert.Equal((before + coins, null), (Money, Find<TreasureEraEventController>()));
    }
}
