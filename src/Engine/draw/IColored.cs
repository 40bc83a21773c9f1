namespace engine.draw;

/// <summary>Something with a colour or tint: pictures, texts, characters.</summary>
public interface IColored
{
    Color Color { get; set; }
}
