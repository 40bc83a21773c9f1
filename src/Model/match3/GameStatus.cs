namespace match3.model;

/// <summary>Where an attempt on the screen stands.</summary>
public enum GameStatus
{
    INIT = 0,
    PLAY = 1,

    /// <summary>Magic time: the specials left on the board of a won level go off for coins.</summary>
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
