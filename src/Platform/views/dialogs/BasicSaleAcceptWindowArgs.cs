namespace views.dialogs;

/// <summary>A question before the player gives something up.</summary>
public sealed class BasicSaleAcceptWindowArgs
{
    public Action? OnYesTap { get; init; }

    /// <summary>Empty to use the text of the view.</summary>
    public string MainText { get; init; } = "";

    /// <inheritdoc cref="MainText"/>
    public string HeaderText { get; init; } = "";

    /// <summary>Id of what would be given up, for statistics.</summary>
    public string StatisticsId { get; init; } = "";

    public string StatisticsActionName { get; init; } = "started_sale_window_confirm";
}
