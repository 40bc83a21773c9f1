using System.Numerics;
using engine.scene;

namespace spares.windows;

/// <summary>The transparent margins of pictures, by name.</summary>
public sealed class ImageAdditionalTransparentParams : Component
{
    [Bound] Dictionary<string, Vector2> _additionalSizes;

    /// <returns>The sum of both margins for each direction, or zero for other pictures.</returns>
    public Vector2 GetSplitScreenItemAdditionalSize(string imgName) => _additionalSizes.GetValueOrDefault(imgName);
}
