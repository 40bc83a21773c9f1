using model.config;

namespace spares.windows;

/// <param name="Duration">Seconds for which the pictures are shown.</param>
public sealed record SplitScreenArgument(IReadOnlyList<ImgArgument> Images, float Duration);

/// <summary>One picture of a split screen.</summary>
/// <param name="Active">Whether its strip of the screen is used.</param>
/// <param name="PosOffset">Distance from the middle of the strip.</param>
/// <param name="StartOffset">Distance from that position at which it starts.</param>
/// <param name="ShowDelay">In seconds.</param>
public sealed record ImgArgument(string ImgName, ResourceGroup Group, bool Active = true, float PosOffset = 0, float StartOffset = 0, float ShowDelay = 0);
