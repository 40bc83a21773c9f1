namespace server;

/// <summary>Data about a request for the log.</summary>
public sealed class RequestStataObject
{
    public RequestModuleType ModuleType;
    public RequestType RequestType;
    public int StatusCode;
    public int Version;

    /// <summary>Seconds.</summary>
    public int TimeoutTime;

    /// <summary>Milliseconds since the connection to the servers was set up.</summary>
    public float StartSendTime;

    /// <summary>The server's address without the path.</summary>
    public string URL = "";

    /// <summary>The complete address.</summary>
    public string URI = "";

    public string Body = "";
}

/// <summary>The part of the game that sends the request.</summary>
public enum RequestModuleType
{
    None = 0,
    Time = 1,
    Levelcap = 2,
    Events = 3,
    Clans = 4,
    Locale = 5,
    BattlePass = 6,
    Segmentation = 7,
    Sync = 8,
    Profile = 9,
}

/// <summary>The kind of request.</summary>
public enum RequestType
{
    EngineWebRequest = 1,
    HttpClient = 2,
    HttpWebRequest = 3,
}

/// <summary>The result of a request.</summary>
public enum RequestEventType
{
    Error = 1,
    Event = 2,
}
