namespace autoplay.trial;

/// <summary>Percentage of random moves.</summary>
public enum Player
{
    Careful = 0,
    Careless = 50,
    Newcomer = 100,
}
