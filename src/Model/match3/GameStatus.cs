namespace match3.model;

/// <summary>The state of an attempt on the screen.</summary>
public enum GameStatus
{
    INIT = 0,
    PLAY = 1,

    /// <summary>Magic time: the remaining specials of a won level explode for coins.</summary>
    MT = 2,

    END = 3,
    REPLAY = 4,
}

public enum Vibration
{
    Short = 0,
    Medium = 1,
    Long = 2,
}
