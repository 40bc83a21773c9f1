namespace shop;

/// <summary>Starts the next level for players who have bought something for it.</summary>
public interface IStartLevels
{
    Task TryStartMatch3();
}
