namespace model.config;

/// <summary>The colour scheme of a window, a shop cell, a button or a ribbon.</summary>
public enum ColorCode
{
    None = 0,
    Orange = 1,
    Pink = 2,
    Purple = 3,
    VoviraPink = 4,
    Gold = 5,
    Crimson = 6,
    Green = 100,
    Blue = 101,
    Red = 102,
    Sand = 103,
    Gray = 104,
}
