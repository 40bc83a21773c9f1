namespace events.funnyducks;

/// <summary>Questions before the player leaves the duck pond.</summary>
public enum FunnyDucksQuestion
{
    None,
    Leave,
    Collect,
}
