namespace shop;

/// <summary>The way to the next level, for players who have bought something for it.</summary>
public interface IStartLevels
{
    Task TryStartMatch3();
}
