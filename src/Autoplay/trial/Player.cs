namespace autoplay.trial;

/// <summary>How many moves in a hundred a player leaves to chance.</summary>
public enum Player
{
    Careful = 0,
    Careless = 50,
    Random = 100,
}
