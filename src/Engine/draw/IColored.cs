namespace engine.draw;

/// <summary>Something shown in a colour, or tinted by it: pictures, texts, characters.</summary>
public interface IColored
{
    Color Color { get; set; }
}
